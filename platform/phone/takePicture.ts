import { type PictureRequest, shellOr } from "./phone";
import { toJpeg } from "./toJpeg";

const take = shellOr("takePicture", (request, success, failure) => takeFromFile(request).then(success, failure));

/**
 * Has the user take a photo or choose one; when he takes none, it fails. Call it in the tap itself, with nothing awaited
 * before: browsers open a file field at no other time.
 */
export const takePicture = (request: PictureRequest) =>
  new Promise<string>((success, failure) => take(request, success, () => failure(new Error("No picture"))));

async function takeFromFile(request: PictureRequest) {
  const address = URL.createObjectURL(await askForFile(request.from));
  try {
    return await toJpeg(address, request);
  } finally {
    URL.revokeObjectURL(address);
  }
}

function askForFile(from: PictureRequest["from"]) {
  const field = document.createElement("input");
  field.type = "file";
  field.accept = "image/*";
  // Opens a phone's camera at once
  if (from === "camera") field.setAttribute("capture", "environment");
  field.hidden = true;
  // Some browsers forget a field that is not on the page
  document.body.append(field);
  return new Promise<Blob>((resolve, reject) => {
    const end = () => {
      field.remove();
      const file = field.files?.[0];
      if (file) resolve(file);
      else reject(new Error("No picture chosen"));
    };
    field.onchange = end;
    field.oncancel = end;
    field.click();
  });
}
