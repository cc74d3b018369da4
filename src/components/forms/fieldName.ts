/** Only browsers know fields by a name. */
export function useFieldName(_id: string, _name: string | undefined): void {}
