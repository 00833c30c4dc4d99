/*
 * WindowCharacter passes these values as toggle indexes, so their order matters.
 */
namespace VYRClient;

public enum eCharacterUITab { Mine, Title, AncientTablet, LuneWord, VitalityPlaySummary }
