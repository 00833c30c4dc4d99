using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Holds the player's party and invitations. Besides this class, <see cref="MemberCard.Apply"/> updates the members' HP and positions.</summary>
public partial class PartyManager : iContents
{
    public const int MostMembers = 4;

    /// <summary>Names of former members whose name cards may still have the party's colour.</summary>
    readonly List<string?> listRemoveColor = [];
    Party? myParty;
    ePartyState partyState;
    Action? _doRefreshPartyUIByDelay;
    /// <summary>Whether the next change of <see cref="MyParty"/> refreshes the UI a second later.</summary>
    bool IsDelayRefreshPartyUIWhenSetMyParty;
    /// <summary>Whether a delayed refresh of the UI is pending.</summary>
    bool _isReservedRefreshPartyUIDelay;

    public static PartyManager Instance => ContentsManager.Get<PartyManager>(eContentsType.Party)!;

    public Party? MyParty
    {
        get => myParty;
        set
        {
            myParty = value;
            if (value is not null && ZonePlayer.OwnCharacter is { } hero)
                hero.GetCharacterAi().SetPartyId((int)value.partyId);
            ChangePartyPositionStatus();
            if (IsDelayRefreshPartyUIWhenSetMyParty)
                RefreshPartyUIByDelay();
            else
                RefreshPartyUI();
            IsDelayRefreshPartyUIWhenSetMyParty = false;
            RemovePartyInviteInfo();
            DungeonManager.Instance.OnUpdateMyParty();
        }
    }

    public ePartyState State { get => partyState; set => partyState = value; }
    public bool IsParty => myParty is not null;
    public bool isMyParty => IsPartyMember(MyName);

    public bool IsLeader => IsPartyMaster(MyName);

    static string MyName => ZonePlayer.IsInstall ? ZonePlayer.Instance.PCName : "";

    public static string GetDistRuleString(ePartyItemDistribution rule) => RuleTexts(rule).Name;
    public static string GetDesc(ePartyItemDistribution rule) => RuleTexts(rule).Description;
    public static string GetDistRuleNotifyString(ePartyItemDistribution rule) => RuleTexts(rule).Notice;

    public static ZoneCharacterControl? InSight(string? name) => ZoneManager.IsInstall ? ZoneManager.Instance.FindCharacterByName(name) : null;

    [PublicAPI] public Party? GetMyPartyPrivate() => myParty;
    public bool IsMe(string? name) => name == MyName;
    public bool IsFullParty() => myParty?.charDisplayList.Count >= MostMembers;
    [PublicAPI] public bool CheckIndun() => false;
    public bool IsPartyMaster(string? name) => myParty is not null && myParty.leaderName == name;
    public bool IsPartyMember(string? name) => GetPartyMemberCharacter(name) is not null;

    public bool IsPartyMember(long charGuId)
    {
        for (var i = 0; i < myParty?.charDisplayList.Count; i++)
        {
            if (myParty.charDisplayList[i].charGuId == charGuId)
                return true;
        }
        return false;
    }

    public CharacterDisplay? GetPartyMemberCharacter(string? name)
    {
        for (var i = 0; i < myParty?.charDisplayList.Count; i++)
        {
            if (myParty.charDisplayList[i].name == name)
                return myParty.charDisplayList[i];
        }
        return null;
    }

    public void PartyCreate() => ZonePacketHandler.SendPartyCreate();

    /// <summary>Requests to make another member the leader.</summary>
    public void MandateParty(string? name)
    {
        // Ignores players outside the party, but sends an empty name, so that the player sees the server's error.
        if (!IsParty || (!string.IsNullOrEmpty(name) && !IsPartyMember(name)))
            return;
        if (IsPartyMaster(name))
            Toast.Say("UIPartyMsgAlreadyManager");
        else
            ZonePacketHandler.SendPartyCommand(ePartyCommandType.ChiefChange, name, ePartyItemDistribution.None);
    }

    /// <returns>whether the command was sent</returns>
    public bool TryKickParty(string? name)
    {
        if (DungeonManager.Instance.IsPartyDungeonOpen())
        {
            Toast.Say("UIInstantParty_PatyDelelte");
            return false;
        }
        if (IsMe(name) || !IsParty)
            return false;
        ZonePacketHandler.SendPartyCommand(ePartyCommandType.KickMember, name, ePartyItemDistribution.None);
        return true;
    }

    /// <returns>whether the request was sent; the player leaves when the server's message arrives</returns>
    public bool TryPartyOut(bool force)
    {
        if (!force && !IsParty)
            return false;
        if (!force && DungeonManager.Instance.IsPartyDungeonOpen())
        {
            Toast.Say("UIInstantParty_PatyCancel");
            return false;
        }
        ZonePacketHandler.SendPartyLeave();
        return true;
    }

    public void SendPartyDistributionRule(ePartyItemDistribution rule) => ZonePacketHandler.SendPartyCommand(ePartyCommandType.PartyTypeChange, name: null, rule);
    [PublicAPI] public void PartySettingUpdate(ePartyRecruitType type, bool isPrivate) { }

    public void ChangePartyPositionStatus()
    {
        if (!IsParty)
            partyState = ePartyState.None;
        else
            partyState = IsLeader ? ePartyState.Master : ePartyState.Member;
    }

    public void RefreshPartyUI()
    {
        // Opens the widget only if the player's character exists, because RefreshParty needs it.
        if (ZonePlayer.OwnCharacter != null && UIManager.Open<WidgetHudQuest>() is { } hud)
            hud.RefreshParty();
        if (UIManager.Find<WidgetHudCharacterStatus>() is { } portrait)
            portrait.RefreshLeader();
        RefreshPartyNameCardColor();
        if (IsParty && UIManager.Find<PopupPartyManagement>() is { } popup)
            popup.Refresh();
    }

    public void RefreshPartyUIByDelay()
    {
        if (_isReservedRefreshPartyUIDelay)
            return;
        _isReservedRefreshPartyUIDelay = true;
        UIManager.Instance.delayActionProcess.AddSecondDelayAction(delayForPlay: 1, _doRefreshPartyUIByDelay);
    }

    public void RefreshPartyNameCardColor()
    {
        myParty?.charDisplayList.ForEach(static member => RefreshName(member.name));
        listRemoveColor.ForEach(RefreshName);
        listRemoveColor.Clear();
    }

    /// <summary>Clears the player's party, and removes its colour from the members' name cards.</summary>
    [PublicAPI]
    public void RemovePartyNameCardColor()
    {
        var former = myParty;
        myParty = null;
        former?.charDisplayList.ForEach(static member => RefreshName(member.name));
    }

    /// <summary>Stores the names of former members. The next refresh removes the party's colour from their name cards.</summary>
    public void RegisterRemoveList(IEnumerable<CharacterDisplay> members)
    {
        listRemoveColor.Clear();
        listRemoveColor.AddRange(members.Select(member => member.name));
    }

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst) => OnZoneMySpawn();

    /// <summary>Leaves the party when the player leaves a raid.</summary>
    public override void OnZoneLeave()
    {
        if (IsParty && SceneLoader.Instance.GetZoneData() is { } zone && zone.IsRaidDungeon())
            ZonePacketHandler.SendPartyLeave();
    }

    public override void OnInstall()
    {
        StopCoroutine(coRequestList);
        coRequestList = null;
        _doRefreshPartyUIByDelay = () =>
        {
            _isReservedRefreshPartyUIDelay = false;
            if (SceneLoader.Instance.mSceneType == eSceneType.Zone)
                RefreshPartyUI();
        };
    }

    public override void OnUninstall() => StopCoroutine(coRequestList);

    /// <summary>When a zone unloads, clears the party and all invitations. The server sends the current party in the next zone.</summary>
    public override void OnSceneUnload(eSceneType sceneType, int zoneID)
    {
        totalPage = 0;
        totalRow = 0;
        currentPage = 0;
        if (sceneType != eSceneType.Zone)
            return;
        ClearPreInvite();
        inviterInfo = null;
        // Makes MyParty refresh the UI later, because the scene is being unloaded.
        IsDelayRefreshPartyUIWhenSetMyParty = true;
        MyParty = null;
    }

    public override void OnSceneLoad(eSceneType sceneType, int zoneID)
    {
        if (sceneType == eSceneType.Zone)
            _isReservedRefreshPartyUIDelay = false;
    }

    public void OnZoneMySpawn() { }
    [PublicAPI] public void OnDungeonEnter(InstanceSettingData.eDungeonType type) { }

    /// <summary>After a death in some party dungeons, leaves the party when the next loading scene unloads.</summary>
    public void OnDeadPC()
    {
        if (!DungeonManager.Instance.TryGetOpenedPartyDungeonInfo(out var dungeon) || !dungeon.IsAutoLeavePartyWhenDeadInPartyDungeon)
            return;
        // Leaves the party at the next unload only, because SceneLoader clears its callbacks before it calls them.
        SceneLoader.Instance.onUnloadLoadingSceneWhenNotLobby += () =>
        {
            var isLeaving = TryPartyOut(force: true);
            if (isLeaving)
                PopupHudMessageBox.ShowByCreate(Localization.Get("UI_Dungeon_Dead_LeaveParty"), showTime: Toast.Seconds, delayTime: Toast.Seconds);
        };
    }

    /// <summary>Starts and shows the matchmaking timer. Closes the open window and the menu.</summary>
    public void SettingMatchWait(SC_Dungeon_Match_Wait recv)
    {
        WidgetHudDungeonTimer._raidId = recv.raidId;
        if (recv.raidId != 0 && DataManager.Instance.GetRaidTable(recv.raidId) is { } raid)
            WidgetHudDungeonTimer._zoneId = raid.phase1ZoneId;
        DungeonManager.Instance.waitMatch = true;
        DungeonManager.Instance.waitMatchTime = GameManager.Instance.GetServerLocalTime();
        if (UIZoneHUD.GetInstance() is { } hud)
            hud.SettingMatchWidget();
        PopupTopbar.CloseUI();
        // Closes the menu, because it would cover the waiting time.
        if (UIManager.Shown<WidgetMenu>() is { } menu)
            menu.OnBtnClose();
        if (UIManager.Open<WidgetHudDungeonTimer>() is { } timer)
            timer.InifinityTimer();
    }

    static void RefreshName(string? name)
    {
        if (InSight(name) is { } character && character.uiBillboard != null)
            character.uiBillboard.RefreshName(refreshPosition: true);
    }

    static (string Name, string Description, string Notice) RuleTexts(ePartyItemDistribution rule) => rule switch
    {
        ePartyItemDistribution.Sequence => ("UIPartyItemGetMainOrder", "UIPartyItemGetExplanationOrder", "UIPKTpartyOrderChange"),
        ePartyItemDistribution.Free => ("UIPartyItemMainGetFree", "UIPartyItemGetExplanationFree", "UIPKTpartyFreeChange"),
        ePartyItemDistribution.Random => ("UIPartyItemGetMainRandom", "UIPartyItemGetExplanationRandom", "UIPKTpartyRandomChange"),
        _ => ("", "", ""),
    };
}
