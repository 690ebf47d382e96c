/** What a list of violations belongs to: a vehicle, a licence or the history. */
export const PanelType = { 车辆违章: "0", 驾驶证违章: "1", 违章历史: "2" } as const;

export type PanelType = (typeof PanelType)[keyof typeof PanelType];
