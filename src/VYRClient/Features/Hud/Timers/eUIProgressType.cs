/*
 * Selects the progress bar's label and foreground, and its completion callback.
 */
namespace VYRClient;

public enum eUIProgressType { None, EnterLatiumDungeon, CollectioninQuest, Collectable }
