// A film of somebody's mirror, for all who have its link.
import "../mobile/client/resources/tokens.css";
import "../mobile/client/resources/kit/base.css";
import "./ShareVideo.css";
import { addresses } from "../settings.json";

const find = <T extends HTMLElement>(id: string) => document.getElementById(id) as T;

if (addresses.makerSite) find<HTMLAnchorElement>("banner").href = addresses.makerSite;

/** As it stands in the link, with what a messenger has hung on it: the server knows what belongs to it. */
const [, videoId = ""] = /[?&]id=([^#]*)/.exec(location.href) ?? [];

const answer = await fetch(`xcjl/sharevideo?id=${videoId}`, { cache: "no-store" }).catch(() => undefined);
const address = answer?.status === 200 ? await answer.text() : "";
if (address) find<HTMLVideoElement>("video").src = address;
