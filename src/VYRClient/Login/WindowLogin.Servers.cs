using Engine;
using VYRShareLib;

namespace VYRClient;

// The lists of server groups and of the account's characters on them.
public partial class WindowLogin
{
    const int CardsPerLine = 4;
    const int FillerId = 999;
    const float FillerAlpha = 0.01f;

    /// <summary>The server card to highlight again if the player cancels.</summary>
    CardServerSelect? _lastServerGroupCard;
    bool _isWhiteMember;

    /// <summary>Server name on the button that opens the server list; null if no server is selected.</summary>
    string? _shownServer;

    /// <summary>The highlighted server card. Setting it also enables the confirm button, or disables it if there is no card.</summary>
    CardServerSelect? _curServerGroupCard
    {
        get;
        set
        {
            field = value;
            SetButtonEnable("btn_selectserver_confirm", value != null);
        }
    }

    /// <summary>The highlighted character card. Setting it also enables the connect button, or disables it if there is no card.</summary>
    CardHoldingChar? _lastFindCharCard
    {
        get;
        set
        {
            field = value;
            SetButtonEnable("btn_findmychar_connect", value != null);
        }
    }

    public void OnReceiveServerGroupList(List<ServerGroupInfo> groups, bool isWhiteMember)
    {
        SetVisible(ListButtons, true);
        _isWhiteMember = isWhiteMember;
        if (isWhiteMember)
            Toast.Say("UIHUDMsgWhiteListMemberLoginConfirm");
        CreateScrollViewServerList_v120(groups);
        CreateScrollViewFindMyCharacter(groups);
        var hasLastServer = SetLastServernameToButton(groups);
        // In the Korean edition, warns guests who have entered a server before.
        if (hasLastServer && GameConfig.IsKorea && Platform.IsGuestAccount())
            WarnGuest();
    }

    /// <summary>Updates the cards of the given server groups, but adds none for new groups.</summary>
    public void RefreshServerList(List<ServerGroupInfo> groups) => RefreshScrollViewServerList(groups);

    public void OnBtnWindowSelectServer() => OpenPanel(ServerPanel, ThirdPartySymbols._PLACE_SelectServer, new CS_ServerGroupList());

    void OnBtnWindowFindMyCharacter() => OpenPanel(CharacterPanel, ThirdPartySymbols._PLACE_FindMyChar, new CS_CharacterInAccount());

    void OpenPanel(string panel, string placement, IPacket request)
    {
        SetVisible(panel, true);
        ActiveDevGameserverConnectButton(false);
        // Lets the advertising service show an advertisement when the panel opens.
        Platform.CallPlacement(placement);
        NetworkManager.Instance.SendPacket(request);
    }

    /// <summary>Creates the cards of the server list. Groups in the order table come first.</summary>
    void CreateScrollViewServerList_v120(List<ServerGroupInfo> groups)
    {
        if (!TryGetUIEventObject<ScrollView>("scroll_serverlist", out var scroll) || !TryGetUIEventObject<Grid>("grid_serverlist", out var grid))
            return;
        List<ServerGroupInfoUI> entries = [.. groups.Where(IsForThisBuild).Select(group => new ServerGroupInfoUI(group))];
        _curServerGroupCard = null;
        _lastServerGroupCard = null;
        DeleteAllObject(grid);
        ShowOrdered(entries, grid);
        ShowRemaining(entries, grid);
        grid.Reposition();
        scroll.ResetPosition();
    }

    /// <summary>Adds the cards of the server groups in the order table, and marks these groups with <see cref="ServerGroupInfoUI._drawEnd"/>.</summary>
    void ShowOrdered(List<ServerGroupInfoUI> entries, Grid grid)
    {
        var count = 0;
        var orders = DataManager.Instance.loaderLoginUIServerOrder?.GetAllOrders() ?? [];
        for (var i = 0; i < orders.Count; i++)
        {
            // Skips a row of the order table if no server group has its name. Its endLine is then ignored too.
            if (entries.Find(entry => entry._data.name == orders[i].serverName) is not { } named)
                continue;
            SetCardData(CardServerSelect.CreateCard(grid.Object), named._data, i, isDummy: false);
            named._drawEnd = true;
            count++;
            if (orders[i].endLine)
                count += FillLine(count, grid);
        }
    }

    /// <summary>Fills the rest of a line with empty cards, and returns their number.</summary>
    int FillLine(int count, Grid grid)
    {
        var added = 0;
        while ((count + added) % CardsPerLine != 0)
        {
            SetCardData(CardServerSelect.CreateCard(grid.Object), new ServerGroupInfo { id = FillerId, name = "dummy" }, FillerId, isDummy: true);
            added++;
        }
        return added;
    }

    /// <summary>Adds the cards of the server groups that are missing from the order table.</summary>
    void ShowRemaining(List<ServerGroupInfoUI> entries, Grid grid)
    {
        foreach (var entry in entries)
        {
            if (!entry._drawEnd)
                SetCardData(CardServerSelect.CreateCard(grid.Object), entry._data, index: 0, isDummy: false);
        }
    }

    static bool IsForThisBuild(ServerGroupInfo group) => !GameConfig.IsAge15 || group.customConfig != eServerCustomConfig.PVPCustom;

    void SetCardData(CardServerSelect? card, ServerGroupInfo info, int index, bool isDummy)
    {
        if (card == null)
            return;
        var isLast = _serverBridge.GetLastGameServerId() == info.id;
        card.Object.Name = $"Server{index:D2}";
        card.SetServerData(info, index, isLast, isDummy, _isWhiteMember);
        card.EventSelect = isDummy ? null : OnSelectServerCard;
        card.Show();
        if (isDummy)
            card.GetComponent<Widget>()!.Alpha = FillerAlpha;
        if (isLast)
        {
            _lastServerGroupCard = card;
            _curServerGroupCard = card;
        }
    }

    void RefreshScrollViewServerList(List<ServerGroupInfo> groups)
    {
        if (!TryGetUIEventObject<Grid>("grid_serverlist", out var grid))
            return;
        foreach (var card in grid.Object.AllInChildren<CardServerSelect>(inactiveToo: true))
        {
            if (!card.IsDummy() && groups.Find(group => group.name == card.GetServerName()) is { } group)
                SetCardData(card, group, card.GetUIIndex(), isDummy: false);
        }
        // Restores the selected card's highlight, which SetCardData may have removed.
        if (_curServerGroupCard != null)
            _curServerGroupCard.ShowSelectMask(true);
    }

    bool SetLastServernameToButton(List<ServerGroupInfo> groups)
    {
        var id = _serverBridge.GetLastGameServerId();
        var last = id == 0 ? null : groups.Find(group => group.id == id);
        ShowServer(last?.name);
        return last is not null;
    }

    void ShowServer(string? name)
    {
        _shownServer = name;
        SetLabel("lbl_curserver", name ?? Localization.Get("UITitle_ServerChoiceButton"));
    }

    void CreateScrollViewFindMyCharacter(List<ServerGroupInfo> groups)
    {
        if (!TryGetUIEventObject<Grid>("grid_mycharlist", out var grid))
            return;
        _lastFindCharCard = null;
        DeleteAllObject(grid);
        var count = 0;
        foreach (var group in groups)
        {
            foreach (var character in group.characterNameList)
            {
                var card = CardHoldingChar.CreateCard(grid.Object);
                if (card == null)
                    continue;
                card.Object.Name = $"Char_{count:D2}";
                count++;
                card.SetData(group, character);
                card.Show();
                card.EventSelect = OnSelectMyCharacterCard;
            }
        }
        SetVisible("lbl_mychar_empty", count == 0);
        SetVisible("btn_findmychar_connect", count > 0);
        if (!TryGetUIEventObject<ScrollView>("scroll_mycharlist", out var scroll))
            return;
        grid.Reposition();
        scroll.ResetPosition();
    }

    void OnSelectServerCard(UICard card)
    {
        if (_curServerGroupCard != null)
            _curServerGroupCard.ShowSelectMask(false);
        _curServerGroupCard = card as CardServerSelect;
        if (_curServerGroupCard != null)
            _curServerGroupCard.ShowSelectMask(true);
    }

    void OnBtnSelectServerConfirm()
    {
        var card = _curServerGroupCard;
        if (card == null)
            return;
        if (card.IsDisableServer())
        {
            PopUpMessageBox.Show(Localization.Get("UITitle_AccessRestrictionsPopupTitle"), Localization.Get("UITitle_AccessRestrictionsPopupText"),
                PopUpMessageBox.ePopupType.Ok);
            return;
        }
        _serverBridge.SetLastGameServer(card.GetServerId(), card.GetServerName(), card.GetServerConfig());
        ShowServer(card.GetServerName());
        _lastServerGroupCard = card;
        CloseWindows();
    }

    void OnBtnWindowClose()
    {
        if (_curServerGroupCard != null)
            _curServerGroupCard.ShowSelectMask(false);
        // Selects the previous server again, because the player did not confirm the new selection.
        if (_lastServerGroupCard != null)
        {
            _lastServerGroupCard.ShowSelectMask(true);
            _curServerGroupCard = _lastServerGroupCard;
        }
        if (_lastFindCharCard != null)
            _lastFindCharCard.ShowSelectMask(false);
        _lastFindCharCard = null;
    }

    void OnSelectMyCharacterCard(UICard card)
    {
        if (_lastFindCharCard != null)
            _lastFindCharCard.ShowSelectMask(false);
        if (card is not CardHoldingChar found)
            return;
        found.ShowSelectMask(true);
        _lastFindCharCard = found;
    }

    /// <summary>Connects to the character's server. The login server checks whether that server is open.</summary>
    void OnBtnFindMyCharacterConfirm()
    {
        var card = _lastFindCharCard;
        if (card == null || IsBusy)
            return;
        _serverBridge.SetLastGameServer(card.GetServerId(), card.GetServerName(), card.GetServerCustomConfig());
        ShowServer(card.GetServerName());
        _serverBridge.ConnectToGameServer();
        _lastFindCharCard = null;
        CloseWindows();
    }
}
