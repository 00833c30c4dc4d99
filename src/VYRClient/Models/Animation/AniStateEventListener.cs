/*
 * Handlers of this type receive the AniStateDelegate that raised the event.
 */
using Engine;

namespace VYRClient;

public delegate void AniStateEventListener(AniStateDelegate asb, AnimatorStateInfo stateInfo);
