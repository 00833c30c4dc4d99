/*
 * Picks the colours for the two labels of a name card, upperName and charName. In ordinary zones
 * SetCharNameColor colours only charName, by the first rule that matches, and leaves upperName to
 * the guild name code. In siege and manor battles the team decides instead, and Paint gives both
 * labels one colour. Party, guild, enemy and siege state is read from the managers at each call,
 * so a card keeps its old colour until it is set again.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Colours of names, which show a character's kind, crimes or relation to the player.
public partial class WorldNameCard
{
    public static readonly Color colorMe = Color.White, colorMonster = Rgb(223, 222, 216), colorNPC = Rgb(162, 251, 67);
    public static readonly Color colorParty = Rgb(255, 246, 0), colorFriend = Rgb(204, 233, 135), colorPurple = Rgb(255, 121, 235);
    public static readonly Color colorAlliesGuild = Rgb(122, 218, 231), colorHostileGuild = Rgb(228, 128, 31);
    public static readonly Color colorManorBlue = Rgb(76, 151, 235), colorManorRed = Rgb(254, 61, 61), colorSiegeRed = Rgb(255, 66, 66);

    /// <summary>Name colours for killers of innocent players, from most to fewest chao points.</summary>
    public static readonly Color colorChao1 = Rgb(213, 0, 0), colorChao2 = Rgb(255, 138, 146), colorChao3 = Rgb(255, 188, 188);

    /// <summary>Default name colour, for characters without crimes or a special relation to the player.</summary>
    static Color DefaultColor => colorMe;

    /// <summary>
    /// Scales channels from 0-255 to 0-1, so 255 becomes 1 and 51 becomes 0.2.
    /// </summary>
    static Color Rgb(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f);
    /// <summary>
    /// Enemies are looked up by character id, but friends and party members by name.
    /// </summary>
    static bool IsHostilePlayer(CharacterAi who) => CommunityManager.Instance.IsHostile(who.charGuId);
    static bool IsFriend(CharacterAi who) => CommunityManager.Instance.IsFriendly(who.GetName());

    static bool IsSameParty(CharacterAi who) => PartyManager.Instance.IsPartyMember(who.GetName());

    void Paint(Color both)
    {
        upperName.Color = both;
        charName.Color = both;
    }

    /// <summary>Sets the colour of a character's name. Purple marks recent attackers of innocent players.</summary>
    void SetCharNameColor(ZoneCharacterControl zcc)
    {
        var who = zcc.charAi;
        // An own character with chao skips the party colour, so that being in a party does not
        // hide the crime colour from the player.
        var isOwnOutlaw = zcc.IsMyPC && who.IsChao();
        // The order is the priority: a purple party member shows purple, and an enemy who is also
        // a friend shows the hostile colour.
        if (who.GetPurple())
            charName.Color = colorPurple;
        else if (IsSameParty(who) && !isOwnOutlaw)
            charName.Color = colorParty;
        else if (IsHostilePlayer(who))
            charName.Color = colorHostileGuild;
        else if (IsFriend(who))
            charName.Color = colorFriend;
        else
            charName.Color = ChaoColorOf(who);
    }

    /// <summary>
    /// When no row matches the points, the grade is null and falls through to the default colour,
    /// as do grades not listed.
    /// </summary>
    static Color ChaoColorOf(CharacterAi who) =>
        DataManager.Instance.loaderChaoticData.GetChaoticDataByPoint(who.GetChao(), eChaoticType.Normal)?.grade switch
        {
            eChaoticGrade.Grade3 => colorChao3,
            eChaoticGrade.Grade2 => colorChao2,
            eChaoticGrade.Grade1 => colorChao1,
            _ => DefaultColor,
        };

    void SetNameColorSiegeZone(eSiegeEmblemType team) => Paint(team switch
    {
        eSiegeEmblemType.BlueDefence or eSiegeEmblemType.BlueAttack => colorManorBlue,
        eSiegeEmblemType.RedDefence or eSiegeEmblemType.RedAttack => colorSiegeRed,
        _ => DefaultColor,
    });

    void SetNameColorManorZone(CharacterAi who)
    {
        var manors = ManorManager.instance;
        // Outside a manor battle the team is None, so both colours become the default and only
        // party members of the same guild stand out.
        var team = manors.isInManorBattle ? manors.GetMyTeamId() : ManorManager.TeamID.None;
        var (own, other) = team switch
        {
            ManorManager.TeamID.Blue => (colorManorBlue, colorManorRed),
            ManorManager.TeamID.Red => (colorManorRed, colorManorBlue),
            _ => (DefaultColor, DefaultColor),
        };
        // The guild is checked first, so party members from other guilds get the opposing colour.
        // For a Blue player, guild mates are blue, guild mates in the party yellow and everyone
        // else red.
        if (!IsSameGuild(who))
            Paint(other);
        else
            Paint(IsSameParty(who) ? colorParty : own);
    }
}
