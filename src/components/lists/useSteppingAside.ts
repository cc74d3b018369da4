import { useRef, useState } from 'react';

/** Points that a finger may tremble. */
const least = 12;

/** Whether somebody scrolls down through a list, so that what lies over it steps aside, and what follows the list for that. */
export function useSteppingAside(): [aside: boolean, follow: (to: number) => void] {
  const [aside, setAside] = useState(false);
  const turned = useRef(0);
  const follow = (to: number) => {
    if (Math.abs(to - turned.current) < least) return;
    setAside(to > turned.current && to > 0);
    turned.current = to;
  };
  return [aside, follow];
}
