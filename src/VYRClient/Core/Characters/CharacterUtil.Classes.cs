/*
 * Translates between character ids, classes, and the names and sprites that show them. Ids are
 * resolved through the character tables in DataManager, and the results for a class come from
 * fixed switches. Values that are not found end as None, 0 or empty text instead of an exception.
 * Equipment uses a separate flags enum, because one item can fit several classes.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class CharacterUtil
{
    public static eCharacterClassType GetCharacterClassType(int characterId) =>
        DataManager.Instance.GetCharacterStatData(characterId)?.Base?.characterClass ?? eCharacterClassType.None;

    /// <summary>
    /// Searches the table in its own order and returns the first character of the class, or 0 if
    /// there is none or the table is not loaded.
    /// </summary>
    [PublicAPI]
    public static int GetCharacterIdbyCharacterClass(eCharacterClassType type) =>
        DataManager.Instance.loaderCharBaseStat?.GetCharacterStatDataList().Find(row => row.Base?.characterClass == type)?.Base?.characterId ?? 0;

    /// <summary>Returns the class's name in the player's language.</summary>
    public static string GetCharacterClassToString(eCharacterClassType type) => type switch
    {
        eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => Localization.Get("ClassWarrior")!,
        eCharacterClassType.Sword or eCharacterClassType.AwakenSword => Localization.Get("ClassGladiator")!,
        eCharacterClassType.Range or eCharacterClassType.AwakenRange => Localization.Get("ClassArcher")!,
        eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => Localization.Get("ClassWizard")!,
        _ => "",
    };

    public static string GetCharacterClassToString(int charId) => GetCharacterClassToString(GetCharacterClassType(charId));

    /// <summary>
    /// Melee gives "common_user_class_warrior", for example. Awakened classes have sprites of their
    /// own, although they share their displayed name with the base class.
    /// </summary>
    public static string GetCharacterClassIcon(eCharacterClassType type) => ClassSprite("common_user_class_", type);

    public static string GetCharacterClassIcon_Hud(eCharacterClassType type) => ClassSprite("hud_user_class_", type);

    /// <summary>Returns the sprite name of a class: the prefix and the class's name. Empty for None.</summary>
    public static string ClassSprite(string prefix, eCharacterClassType type) => type switch
    {
        eCharacterClassType.Melee => prefix + "warrior",
        eCharacterClassType.Sword => prefix + "assassin",
        eCharacterClassType.Range => prefix + "archer",
        eCharacterClassType.Magic => prefix + "sorcerer",
        eCharacterClassType.AwakenMelee => prefix + "awaken_warrior",
        eCharacterClassType.AwakenSword => prefix + "awaken_assassin",
        eCharacterClassType.AwakenRange => prefix + "awaken_archer",
        eCharacterClassType.AwakenMagic => prefix + "awaken_sorcerer",
        _ => "",
    };

    /// <summary>
    /// The two combined values are matched exactly and come first, because the last case would
    /// spell out every class in them. Other values are split into flags: Melee | Range gives the
    /// names of "Class_Warrior" and "Class_Archer", joined by a comma. A value without a known flag
    /// gives empty text.
    /// </summary>
    public static string GetCharacterClassToStringByEquipClassType(eEquipClassType equipClassType) => equipClassType switch
    {
        eEquipClassType.All => Localization.Get("Class_All")!,
        eEquipClassType.AwakenMelee | eEquipClassType.AwakenSword | eEquipClassType.AwakenRange | eEquipClassType.AwakenMagic => Localization.Get("Class_Awaken_All")!,
        _ => string.Join(", ", EquipClassNames.Where(name => equipClassType.HasFlag(name.Class)).Select(name => Localization.Get(name.Key))),
    };

    /// <summary>
    /// The order here is the order of the names in the text, whatever the numeric values of the
    /// flags. A class that is missing here would be left out of the text without an error.
    /// </summary>
    static readonly (eEquipClassType Class, string Key)[] EquipClassNames =
    [
        (eEquipClassType.Melee, "Class_Warrior"), (eEquipClassType.Magic, "Class_Magician"), (eEquipClassType.Range, "Class_Archer"), (eEquipClassType.Sword, "Class_Assassin"),
        (eEquipClassType.AwakenMelee, "Class_Awaken_Warrior"), (eEquipClassType.AwakenMagic, "Class_Awaken_Magician"),
        (eEquipClassType.AwakenRange, "Class_Awaken_Archer"), (eEquipClassType.AwakenSword, "Class_Awaken_Assassin"),
    ];
}
