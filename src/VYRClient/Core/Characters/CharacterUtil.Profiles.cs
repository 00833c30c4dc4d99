using Engine;
using VYRShareLib;

namespace VYRClient;

public static partial class CharacterUtil
{
    const int HairStyles = 3, HairColors = 5;

    /// <summary>Returns the base class of an awakened character, or else the character's own class.</summary>
    public static eCharacterClassType GetBaseCharacterClassType(int characterId)
    {
        var row = DataManager.Instance.GetCharacterStatData(characterId);
        if (row?.User is not { } user)
            return eCharacterClassType.None;
        if (user.baseClassType != eCharacterClassType.None)
            return user.baseClassType;
        return row.Base?.characterClass ?? eCharacterClassType.None;
    }

    public static string GetCharacterClassSprite(int characterId) => GetCharacterClassIcon(GetCharacterClassType(characterId));
    public static string GetCharacterClassIcon_Hud(int charId) => GetCharacterClassIcon_Hud(GetCharacterClassType(charId));

    [PublicAPI]
    public static string GetCharacterPortraitSprite(int characterId) => ClassLetters(GetCharacterClassType(characterId)) switch
    {
        "wa" => "CharacterSpriteLord_Warrior",
        "as" => "CharacterSpriteLord_Swordman",
        "ar" => "CharacterSpriteLord_Archer",
        "so" => "CharacterSpriteLord_Magician",
        _ => "",
    };

    public static string GetCharacterClassFace(int characterId)
    {
        var type = GetCharacterClassType(characterId);
        var letters = ClassLetters(type);
        if (letters.Length == 0)
            return "";
        // In the enum, the awakened classes come after the base classes.
        var isAwakened = type >= eCharacterClassType.AwakenMelee;
        return (isAwakened ? "texture_cha_awaken_" : "texture_cha_") + letters;
    }

    /// <summary>Returns the image name of the character's round portrait, which shows the given hairstyle and hair colour.</summary>
    public static string GetCharacterFace(int characterId, int styleId)
    {
        var face = GetCharacterClassFace(characterId);
        if (face.Length == 0)
            return "";
        var (hair, color) = Math.DivRem(styleId, LoaderHairColor.ColorsPerHair);
        return $"{face}_round_{Math.Clamp(hair, 1, HairStyles)}{Math.Clamp(color, 1, HairColors)}";
    }

    /// <summary>Returns the two letters for a class in texture names.</summary>
    public static string ClassLetters(eCharacterClassType type) => type switch
    {
        eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => "wa",
        eCharacterClassType.Sword or eCharacterClassType.AwakenSword => "as",
        eCharacterClassType.Range or eCharacterClassType.AwakenRange => "ar",
        eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => "so",
        _ => "",
    };

    /// <summary>Finds the race by its code in an internal character name, such as "human".</summary>
    [PublicAPI]
    public static eLobbyCharacterId GetLobbyCharacterIdToString(string charName)
    {
        if (charName.Contains("zigan"))
            return eLobbyCharacterId.Rivaduve;
        if (charName.Contains("zeruv"))
            return eLobbyCharacterId.Zeruv;
        if (charName.Contains("human"))
            return eLobbyCharacterId.Human;
        return charName.Contains("enn") ? eLobbyCharacterId.Enn : eLobbyCharacterId.None;
    }

    [PublicAPI] public static string GetCharacterNameKey(string statName) => statName.Replace("CharacterName", "");

    /// <summary>Returns the days, hours or minutes since a logout. "Never" if <paramref name="time"/> is 0, empty if in the future.</summary>
    public static string GetLogoutString(DateTime time)
    {
        if (time.Ticks == 0)
            return Localization.Get("UI_Time_notdate")!;
        var span = GameManager.Instance.GetServerLocalTime() - time;
        if (span < TimeSpan.Zero)
            return "";
        if (span.Days > 0)
            return Localization.Format("UITimeDay", span.Days);
        if (span.Hours > 0)
            return Localization.Format("UITimeHour", span.Hours);
        return Localization.Format("UITimeMinute", Math.Max(1, span.Minutes));
    }
}
