using VYRShareLib;

namespace VYRClient;

// The names and guild names on name cards.
public partial class WorldNameCard
{
    static bool IsSiegeBattleZone => SiegeManager.instance.IsSiegeTimeCurrentZone;
    static bool IsManorBattle => ManorManager.instance.IsBattleEnterTimeCurrentZone();

    static bool IsAllyGuild(CharacterAi who) => GuildManager.instance.IsAllianceGuild(who.guildId);

    void SetNameChar(ZoneCharacterControl zcc)
    {
        var who = zcc.charAi;
        charName.Text = zcc.extraName; // the shown name; in a siege, neutral characters do not show their own
        if (IsGM(who))
        {
            SetGMEmblemAndGuildName();
        }
        else if (IsSiegeBattleZone)
        {
            var team = SiegeManager.instance.GetSiegeGuildTeamType(who.guildId);
            SetSiegeName(who, team);
            SetNameColorSiegeZone(team);
            SetSiegeGuildEmblem(who, team);
            return;
        }
        else
        {
            SetGuildNameAndColor(who, ShowAllyOrHostile: true);
            SetGuildEmblem(who, sameGuildOrManorOwner: true);
        }
        if (IsManorBattle)
            SetNameColorManorZone(who);
        else
            SetCharNameColor(zcc);
    }

    /// <summary>Returns the name to show. In a siege, neutral characters show their class and actor id instead.</summary>
    static string ShownNameOf(CharacterAi who)
    {
        if (!IsGM(who) && IsSiegeBattleZone && SiegeManager.instance.GetSiegeGuildTeamType(who.guildId) == eSiegeEmblemType.Nuetral)
            return GetClassName(who.characterClass) + who.zId;
        return who.GetName() ?? "";
    }

    /// <summary>Shows the guild name, except for neutral characters, because they are anonymous in a siege.</summary>
    void SetSiegeName(CharacterAi who, eSiegeEmblemType team)
    {
        var guildName = who.guildName ?? "";
        upperName.Text = team == eSiegeEmblemType.Nuetral ? "" : guildName;
    }

    /// <param name="ShowAllyOrHostile">true to hide strangers' guild names unless the option <c>showGuild</c> is on, false to show all</param>
    void SetGuildNameAndColor(CharacterAi who, bool ShowAllyOrHostile)
    {
        var isAlly = IsSameGuild(who) || IsAllyGuild(who);
        var isHostile = GuildManager.instance.IsHostileGuild(who.guildId);
        var showsAll = !ShowAllyOrHostile || WorldCharacterBillBoard.showGuild;
        var showsGuild = HaveGuild(who) && (showsAll || isAlly || isHostile || IsHostilePlayer(who) || IsManorOwner(who));
        var guildName = who.guildName ?? "";
        upperName.Text = showsGuild ? guildName : "";
        if (isAlly)
            upperName.Color = colorAlliesGuild;
        else
            upperName.Color = isHostile ? colorHostileGuild : DefaultColor;
        if (IsManorBattle)
            SetNameColorManorZone(who);
    }

    void SetNameNPC(CharacterAi who)
    {
        SetNameFieldObject(who);
        Paint(colorNPC);
        SetUpperNameText(who.characterStatData!.Interaction?.npcdescription);
        // Shows the siege crown at the guardian tower while no player holds the crown.
        if (who.IsGuardianActor() && IsSiegeBattleZone && SiegeManager.instance.BattleInfo.CrownOwnerCharID == 0)
            ShowSiegeCrown(y: 0);
    }
}
