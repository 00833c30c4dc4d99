/*
 * Numbers the tabs from None at 0; _MAX is 4, one past Rune.
 */
namespace VYRClient;

public enum eCharacterStatusTab { None, Equip, Stat, Rune, _MAX }
