export const centred = { alignItems: 'center', justifyContent: 'center' } as const;
export const row = { flexDirection: 'row', alignItems: 'center' } as const;
