/** The look of boxes and toasts comes after the app's first picture, or with the first of them. */
export const loadDialogStyles = () => import("../../resources/kit/dialog.css").catch(() => {});
