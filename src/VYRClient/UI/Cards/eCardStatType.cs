namespace VYRClient;

/// <summary>Templates for a row that shows a stat.</summary>
public enum eCardStatType
{
    CHARACTER_STAT, ITEM_STAT, ITEM_STAT_ENCHANT, PET_STAT, PET_STAT_DIFF, PET_AWAKEN, ITEM_REFORGE, SKILL_STAT, RUNE_STAT,
    COLECTION_STAT, PET_AWAKEN_RESULT
}
