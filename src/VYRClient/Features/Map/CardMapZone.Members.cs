/*
 * Draws the party, guild and siege crown layers from positions that the party, account and siege
 * managers hold. EachFrame drives the work: it moves the icons that follow characters, requests
 * guild positions, and redraws the enabled layers about twice a second. A redraw removes a layer's
 * icons by their stored ids and adds new ones. Switching a layer off clears it immediately, while
 * switching it on only stores the flag and leaves the drawing to the next refresh.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Icons of party members, guild members and the crown of a siege.
public partial class CardMapZone : IEachFrame
{
    const string spriteMapUserParty = "icon_user_party", spriteMapUserGuild = "common_icon_map_user_guild", spriteMapUserCrownOwner = "icon_siege_crown";
    const float RefreshSeconds = 0.5f;

    static readonly TimeSpan AskInterval = TimeSpan.FromSeconds(5);

    /// <summary>Positions of the siege's crown in castles without a table row.</summary>
    static readonly Vector3 DefaultTower = new(1521.5f, 0, 882), DefaultKeeper = new(1521.5f, 0, 888);

    /// <summary>
    /// Ids of the icons on the map. Removing an icon needs its id, so empty these lists only
    /// together with or after the removal.
    /// </summary>
    readonly List<int> playerParty = [], playerGuild = [], playerSiege = [];
    bool _showPlayerParty, _showPlayerGuild, _showSiegeCrown;
    /// <summary>
    /// Starts at the earliest possible date, so the first request does not wait for AskInterval.
    /// </summary>
    DateTime lastAskTime;
    float tickUpdateOtherPlayerPosition;

    public bool showPlayerParty { get => _showPlayerParty; set => _showPlayerParty = ClearIfOff(value, ClearPartyPosition); }
    public bool showPlayerGuild { get => _showPlayerGuild; set => _showPlayerGuild = ClearIfOff(value, ClearGuildPosition); }
    public bool showSiegeCrown { get => _showSiegeCrown; set => _showSiegeCrown = ClearIfOff(value, ClearSiegeCrownPosition); }

    public void UpdatePlayerPartyPosition()
    {
        // Comes before the party is read, so that leaving the party also removes its icons.
        ClearPartyPosition();
        foreach (var member in PartyManager.Instance.MyParty?.charDisplayList ?? [])
        {
            if (member.zoneId == currentZoneId && member.name != ZonePlayer.Instance.PCName)
                playerParty.Add(AddIcon((Vector3)member.pos, spriteMapUserParty).ID);
        }
    }

    /// <summary>Updates the icons of guild members who are not in the player's party.</summary>
    public void UpdatePlayerGuildPosition()
    {
        // The guild id comes from this character. Without one, the method leaves the existing
        // icons in place.
        if (ZonePlayer.OwnCharacter is not { } hero)
            return;
        ClearGuildPosition();
        foreach (var member in AccountInfo.Instance.communityMemberMapInfo)
        {
            // Id 0 means no guild. Without this test, a player without a guild would match others
            // who have none.
            var isGuildMate = member.guildId != 0 && member.guildId == hero.GetCharacterAi().guildId && member.name != ZonePlayer.Instance.PCName;
            if (isGuildMate && member.zoneId == currentZoneId && member.partyId != PartyManager.Instance.MyParty?.partyId)
                playerGuild.Add(AddIcon((Vector3)member.position, spriteMapUserGuild).ID);
        }
    }

    /// <summary>Shows the siege's crown, unless the player carries it.</summary>
    public void UpdateSiegeCrownPosition()
    {
        ClearSiegeCrownPosition();
        var sieges = SiegeManager.instance;
        var hero = ZonePlayer.OwnCharacter;
        if (!sieges.IsSiegeTimeCurrentZone || hero == null || sieges.GetSiegeInfo(sieges.GetCurrentCastleId()) is not { } siege)
            return;
        var castle = DataManager.Instance.loaderSiegeWarfare.GetSiegeLocationTable(sieges.GetCurrentCastleId());
        // The guild must be tested first: without an owning guild the crown is at the tower, with
        // a guild but no carrier at the keeper, and otherwise at the carrier's reported position.
        if (sieges.BattleInfo.CrownOwnerGuildID == 0)
            ShowCrown(holderZId: 0, castle is null ? DefaultTower : new Vector3(castle.towerPosX, 0, castle.towerPosZ));
        else if (sieges.BattleInfo.CrownOwnerCharID == 0)
            ShowCrown(sieges.BattleInfo.CrownNpczId, castle is null ? DefaultKeeper : new Vector3(castle.ownerNpcPosX, 0, castle.ownerNpcPosZ));
        else if (siege.updatedCharacter is { zId: not 0 } carrier && carrier.zId != hero.GetCharacterAi().zId)
            ShowCrown(carrier.zId, (Vector3)carrier.position);
    }

    public void ClearPartyPosition() => ClearLayer(playerParty);

    public void ClearGuildPosition() => ClearLayer(playerGuild);

    public void ClearSiegeCrownPosition() => ClearLayer(playerSiege);

    void IEachFrame.EachFrame()
    {
        UpdateMovingIcons();
        AskGuildPartyPosition(); // at most once in each AskInterval
        UpdateGuildPartyPosition();
        // Runs last, so that names are arranged around the icons' positions of this frame.
        ThinOutNames();
    }

    /// <summary>Shows the crown at its holder if in sight, otherwise at <paramref name="lastKnown"/>.</summary>
    void ShowCrown(int holderZId, Vector3 lastKnown)
    {
        // A follower moves with its character between refreshes. If there is none, a fixed icon
        // takes its place, and either id goes into the list for later removal.
        var follower = AddMovingIcon(ZoneCharacterControl.GetZoneCharacterControl(holderZId), spriteMapUserCrownOwner, priority: 0);
        playerSiege.Add(follower != null ? follower.ID : AddIcon(lastKnown, spriteMapUserCrownOwner).ID);
    }

    void AskGuildPartyPosition()
    {
        if (!showPlayerGuild)
            return;
        var now = GameManager.Instance.GetServerLocalTime();
        if (now - lastAskTime < AskInterval)
            return;
        ZonePacketHandler.AskCommunityMemberPosition();
        lastAskTime = now;
    }

    void UpdateGuildPartyPosition()
    {
        if (!showPlayerParty && !showPlayerGuild && !showSiegeCrown)
        {
            // Lets the first refresh run at once when icons are switched on.
            tickUpdateOtherPlayerPosition = RefreshSeconds;
            return;
        }
        // With frames of 0.2 s, the sum reaches 0.6 in the third frame and triggers a refresh. The
        // extra 0.1 is dropped by the reset to 0.
        tickUpdateOtherPlayerPosition += Clock.Delta;
        if (tickUpdateOtherPlayerPosition < RefreshSeconds)
            return;
        tickUpdateOtherPlayerPosition = 0;
        if (showPlayerParty)
            UpdatePlayerPartyPosition();
        // Without newly received positions, the guild icons stay as they are.
        if (showPlayerGuild && AccountInfo.Instance.isNewReciveCommunityMemberMapInfo)
            UpdatePlayerGuildPosition();
        if (showSiegeCrown)
            UpdateSiegeCrownPosition();
    }

    /// <summary>
    /// Returns its input so that a setter can clear the layer and store the flag in one expression.
    /// </summary>
    static bool ClearIfOff(bool isOn, Action clear)
    {
        if (!isOn)
            clear();
        return isOn;
    }
}
