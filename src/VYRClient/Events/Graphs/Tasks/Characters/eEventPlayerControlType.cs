/*
 * Selects what ZonePlayerControl does; only Lock is undone when the graph finishes.
 */
namespace VYRClient;

public enum eEventPlayerControlType { Lock, Unlock }
