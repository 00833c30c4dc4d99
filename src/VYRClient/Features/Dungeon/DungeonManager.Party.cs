/*
 * Tracks which party dungeon is open and reflects it in the UI. The state is the opened flag of
 * the entries in _partyDungeonInfos: OnPartyDungeonOpen clears all flags before it sets one, and
 * OnPartyDungeonClose clears them again. Changes to the party or its members' zones lead to
 * UpdateNotifyAboutPartyDungeonAutoClose, which reads that flag. Requests to enter or open a
 * dungeon only send a message and leave the flags alone.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Party dungeons. After each zone change, the server sends the party's open dungeon again.
public partial class DungeonManager
{
    public class PartyDungeonInfo(PartyDungeonData _partyDungeonData, InstanceSettingData _instanceSettingData, ZoneSettingData _zoneSettingData)
    {
        /// <summary>
        /// The only part of an entry that changes; the rest is read from the settings passed to the
        /// constructor.
        /// </summary>
        public bool opened { get; set; }

        public PartyDungeonData partyDungeonData => _partyDungeonData;
        public InstanceSettingData instanceSettingData => _instanceSettingData;
        public int id => _partyDungeonData.id;
        public int zoneID => _partyDungeonData.zoneID;
        public string? nameLocaleKey => _partyDungeonData.name;
        public string? descLocaleKey => _partyDungeonData.desc;
        public string? infoDescLocaleKey => _partyDungeonData.infoDesc;
        public int needMinLevel => _zoneSettingData.minLevel;
        public int needMaxLevel => _zoneSettingData.maxLevel;
        public bool IsAutoLeavePartyWhenDeadInPartyDungeon => _partyDungeonData.IsAutoLeavePartyWhenDeadInPartyDungeon();

        /// <summary>Returns a localized text with the dungeon's name filled in.</summary>
        public string Named(string textKey) => Localization.Format(textKey, Localization.Get(nameLocaleKey));

        public void Reset() => opened = false;
    }

    readonly Dictionary<int, PartyDungeonInfo> _partyDungeonInfos = [];

    public IReadOnlyDictionary<int, PartyDungeonInfo> partyDungeonInfos => _partyDungeonInfos;

    public PartyDungeonInfo? GetPartyDungeonInfo(int partyDungeonID) => _partyDungeonInfos.GetValueOrDefault(partyDungeonID);
    public bool IsPartyDungeon(int zoneID) => FindByZone(zoneID) is not null;
    public bool IsPartyDungeonZoneCurrentZone() => GetPartyDungeonInfoOfCurrentZone() is not null;
    public bool IsPartyDungeonOpen() => TryGetOpenedPartyDungeonInfo(out _);
    /// <summary>
    /// With dungeon 3 open, the result is false for 3 and true for 5. With none open, it is false
    /// for any id.
    /// </summary>
    public bool IsOtherPartyDungeonOpen(int ignorePartyDungeonID) => TryGetOpenedPartyDungeonInfo(out var open) && open.id != ignorePartyDungeonID;
    public bool IsPartyDungeonOpenByZoneID(int zoneID) => TryGetOpenedPartyDungeonInfo(out var open) && open.zoneID == zoneID;

    /// <summary>
    /// Checks the scene type first, so enterZoneId counts only while a zone is the current scene.
    /// </summary>
    public PartyDungeonInfo? GetPartyDungeonInfoOfCurrentZone() =>
        SceneLoader.IsInstall && SceneLoader.Instance.mSceneType == eSceneType.Zone ? FindByZone(SceneLoader.Instance.enterZoneId) : null;

    public bool TryGetOpenedPartyDungeonInfo([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out PartyDungeonInfo? info)
    {
        info = _partyDungeonInfos.Values.FirstOrDefault(static dungeon => dungeon.opened);
        return info is not null;
    }

    /// <summary>
    /// An unknown zone changes nothing, so a dungeon that was open before stays open.
    /// </summary>
    public void OnPartyDungeonOpenByZoneID(int zoneID)
    {
        if (FindByZone(zoneID) is { } info)
            OnPartyDungeonOpen(info.id);
    }

    public void OnPartyDungeonOpen(int partyDungeonID)
    {
        // Comes before the lookup, so an unknown id leaves no dungeon open.
        ResetPartyDungeonInfos(); // marks all party dungeons as closed
        if (GetPartyDungeonInfo(partyDungeonID) is { } info)
        {
            info.opened = true;
            // Ends the wait for matchmaking, because the party now has a dungeon.
            if (waitMatch)
                SceneLoader.Instance.EndTimer();
            if (UIManager.Shown<WindowDungeon>() is { } window)
                window.OnPartyDungeonOpen(partyDungeonID);
            // Inside any party dungeon, not just this one, the widget and the entry notice are
            // left out.
            if (!IsPartyDungeonZoneCurrentZone())
            {
                WidgetHudPartyDungeon.ShowBy(info);
                PopupHudMessageBox.ShowByCreate(info.Named("UIInstantPartyMsg_EnterNotice"), Toast.Seconds, delayTime: 0);
            }
        }
        // Has to follow the setting of the flag, because the check gives up if no dungeon is open.
        // The delay equals the display time of the entry notice, so the warning appears after it.
        UpdateNotifyAboutPartyDungeonAutoClose(notifyDelay: Toast.Seconds);
    }

    public void OnPartyDungeonClose()
    {
        // Clears the flags before the window is told, so its handler already finds no open
        // dungeon.
        ResetPartyDungeonInfos();
        UIManager.Hide<WidgetHudPartyDungeon>();
        if (UIManager.Shown<WindowDungeon>() is { } window)
            window.OnPartyDungeonClose();
    }

    public void ResetPartyDungeonInfos()
    {
        foreach (var info in _partyDungeonInfos.Values)
            info.Reset();
    }

    public void OnLeaveParty()
    {
        // Closes the dungeon first; the window therefore receives OnPartyDungeonClose before
        // OnLeaveParty.
        OnPartyDungeonClose();
        if (UIManager.Shown<WindowDungeon>() is { } window)
            window.OnLeaveParty();
    }

    /// <summary>Runs when the party changes. Cancels the matchmaking if another member is the leader.</summary>
    public void OnUpdateMyParty()
    {
        // A player without a party, or the leader, keeps waiting for a match.
        if (waitMatch && PartyManager.Instance is { IsParty: true, IsLeader: false })
            ZoneUtil.GiveUpMatch();
        UpdateNotifyAboutPartyDungeonAutoClose(notifyDelay: 0);
    }

    public void OnPartyMemberZoneChanged() => UpdateNotifyAboutPartyDungeonAutoClose(notifyDelay: 0);

    /// <summary>Warns that the party's open dungeon closes if it stays empty. Does nothing while a member is inside.</summary>
    /// <param name="notifyDelay">seconds until the warning appears</param>
    public void UpdateNotifyAboutPartyDungeonAutoClose(float notifyDelay)
    {
        if (!IsPartyDungeonOpen() || PartyManager.Instance.MyParty is not { } party)
            return;
        // A member in any party dungeon zone counts as inside, even if another dungeon is the open
        // one. An empty member list counts as empty too.
        var isEmpty = !party.charDisplayList.Exists(member => IsPartyDungeon(member.zoneId));
        if (isEmpty)
            PopupHudMessageBox.ShowByCreate(Localization.Get("UIInstantParty_TimeError"), Toast.Seconds, notifyDelay);
    }

    /// <summary>
    /// Looks for a ticket only once the dungeon is open, so a closed dungeon is the reason reported
    /// when both are lacking.
    /// </summary>
    public static bool CheckPossibleEnterPartyDungeon(PartyDungeonInfo info, bool isFeedbackNotify)
    {
        string? reason = null;
        if (!info.opened)
            reason = "UIInstantParty_EnterError";
        else if (!Instance.HasPartyDungeonTicket())
            reason = "UIInstantParty_TicketEmpty";
        return Toast.Passes(reason, isFeedbackNotify);
    }

    public static bool CheckRequestToEnterPartyDungeon(PartyDungeonInfo info)
    {
        // Outside a town, the refusal dialog is the only feedback; the state of the dungeon and
        // the ticket are not checked.
        if (ZonePlayer.Instance.PCAreaType != eZoneAreaType.Town)
            return ConfirmDialog.Refuse("UIPKTPartyDungeonCanbeCreatedEnterInTown");
        return CheckPossibleEnterPartyDungeon(info, isFeedbackNotify: true);
    }

    public void RequestToEnterPartyDungeon() => NetworkManager.Instance.SendFollowMove(eFollowType.PartyDugeon);
    public void RequestToOpenPartyDungeon(int zoneID) => ZoneUtil.SendDungeonOpen(zoneID, raidId: 0);

    /// <summary>
    /// Expects the total time left: DoActionByZonePhase with timeAttack 600 and remainSec 1200
    /// leads to 1800 here. WholeSeconds drops fractions and caps the value at int.MaxValue. The
    /// timer starts even if no toast is shown.
    /// </summary>
    public void OnEnterPartyDungeon(double remainTime)
    {
        SayOfPartyDungeon("UIInstantPartyMsg_Enter");
        WidgetHudTime.Open().StartPartyDungeon(WholeSeconds(remainTime));
    }

    /// <summary>
    /// Returns the first entry if several share a zone, and null if none matches.
    /// </summary>
    PartyDungeonInfo? FindByZone(int zoneID) => _partyDungeonInfos.Values.FirstOrDefault(info => info.zoneID == zoneID);

    void SayOfPartyDungeon(string textKey)
    {
        // Stays silent outside party dungeons, where there is no name to fill in.
        if (GetPartyDungeonInfoOfCurrentZone() is { } info)
            Toast.Show(info.Named(textKey));
    }
}
