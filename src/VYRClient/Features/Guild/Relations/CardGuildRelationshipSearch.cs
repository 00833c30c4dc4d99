/*
 * Shows a guild found by a search and sends alliance requests or declarations of hostility. Set
 * chooses between the active and inactive form of each button by the current relation. OnButton
 * repeats the checks at the time of the click, because relations, counts and cooldowns can change
 * while the card is on show.
 */
namespace VYRClient;

/// <summary>A search result, with buttons to request an alliance or to declare the guild hostile.</summary>
public class CardGuildRelationshipSearch : CardGuildRelationship
{
    const string BtnRequestAllianceUIKey = "btnRequestAlliance", BtnAddHostileUIKey = "btnAddHostile", Inactive = "_inactive";

    /// <summary>
    /// Created in OnInit, which must run before Set uses them.
    /// </summary>
    Btn _btnRequestAlliance = null!, _btnAddHostile = null!;

    public void Set(GuildManager.GuildInfo guildInfo)
    {
        Bind(guildInfo, "tex_emblemIcon");
        SetGuildLevelLabel(guildInfo.guildLevel);
        _btnRequestAlliance.SetEnable(!Guilds.IsAllianceGuild(_guildID));
        _btnAddHostile.SetEnable(!Guilds.IsHostileGuild(_guildID));
    }

    protected override void OnInit()
    {
        _btnRequestAlliance = new Btn(this, BtnRequestAllianceUIKey, BtnRequestAllianceUIKey + Inactive);
        _btnAddHostile = new Btn(this, BtnAddHostileUIKey, BtnAddHostileUIKey + Inactive);
    }

    protected override void OnButton(string key)
    {
        switch (key)
        {
            // An inactive button only explains itself, and only while the relation still exists.
            // Otherwise the click has no effect.
            case BtnRequestAllianceUIKey + Inactive when Guilds.IsAllianceGuild(_guildID): Toast.Say("UI_Guild_Relation_already_Alliance_message"); break;
            case BtnAddHostileUIKey + Inactive when Guilds.IsHostileGuild(_guildID): Toast.Say("UI_Guild_Relation_already_Hostility_message"); break;
            case BtnRequestAllianceUIKey:
                // The cooldown starts only after the checks pass, so a refused click does not
                // delay the next one.
                if (Checks.PassesOrToasts(MayAlly(out var whyNoAlliance), whyNoAlliance) && _btnCooltime.TryStart())
                {
                    ZonePacketHandler.SendGuildCommandAllianceReq(_guildID, _guildName);
                    // Besides the card's short click cooldown, this blocks another request to the
                    // same guild, even from a new card.
                    Guilds.StartCooltimeForAllianceRequest(_guildID);
                }
                break;
            case BtnAddHostileUIKey:
                if (Checks.PassesOrToasts(MayDeclareHostile(out var whyNotHostile), whyNotHostile) && _btnCooltime.TryStart())
                    ZonePacketHandler.SendGuildCommandHostile(_guildID, _guildName);
                break;
        }
    }

    /// <summary>
    /// The chain stops at the first failed check, so the reason comes from that check. With a
    /// maximum of 3 and 3 allies, 3 &lt; 3 fails and the player reads that the list is full.
    /// </summary>
    bool MayAlly(out string why) =>
        Checks.Allows(!Guilds.IsHostileGuild(_guildID), "UI_Guild_Relation_already_Hostility_Alliance_faile_message", out why)
        && Checks.Allows(Guilds.allianceGuildInfos.Count < GuildManager.MaxAllianceGuildCount, "UI_Guild_Relation_Alliance_full_message", out why,
            GuildManager.MaxAllianceGuildCount)
        && Checks.Allows(!Guilds.IsCooltimeForAllianceRequest(_guildID), "UI_Guild_Relation_Alliance_cooltime_message", out why);

    bool MayDeclareHostile(out string why) =>
        Checks.Allows(!Guilds.IsAllianceGuild(_guildID), "UI_Guild_Relation_already_Alliance_Hostility_faile_message", out why)
        // Forbid hostility while an alliance request to this guild may be unanswered.
        && Checks.Allows(!Guilds.IsCooltimeForAllianceRequest(_guildID), "UI_Guild_Relation_Hostility_Guild_Add_Impossible_message", out why)
        && Checks.Allows(Guilds.hostileGuildInfos.Count < GuildManager.MaxHostileGuildCount, "UI_Guild_Relation_Hostility_full_message", out why,
            GuildManager.MaxHostileGuildCount);
}
