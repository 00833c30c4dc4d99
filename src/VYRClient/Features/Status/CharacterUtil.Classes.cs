/*
 * Finds a character's class and turns it into a localized name. The overload for an id first looks
 * up the class, then uses the overload for the class.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class CharacterUtil
{
    /// <summary>
    /// A missing stat row or base entry gives None instead of an exception, and
    /// GetCharacterClassToString turns None into an empty name.
    /// </summary>
    public static eCharacterClassType GetCharacterClassType(int characterId) =>
        DataManager.Instance.GetCharacterStatData(characterId)?.Base?.characterClass ?? eCharacterClassType.None;

    /// <summary>The class's name in the player's language. Awakened classes keep it.</summary>
    public static string GetCharacterClassToString(eCharacterClassType type) => type switch
    {
        eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => Localization.Get("ClassWarrior")!,
        eCharacterClassType.Sword or eCharacterClassType.AwakenSword => Localization.Get("ClassGladiator")!,
        eCharacterClassType.Range or eCharacterClassType.AwakenRange => Localization.Get("ClassArcher")!,
        eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => Localization.Get("ClassWizard")!,
        _ => "",
    };

    public static string GetCharacterClassToString(int charId) => GetCharacterClassToString(GetCharacterClassType(charId));
}
