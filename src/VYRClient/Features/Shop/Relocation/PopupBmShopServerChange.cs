using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Moves the character to another server group.</summary>
public partial class PopupBmShopServerChange : UIPopup3, IEachFrame
{
    const int NoServer = -1;

    static readonly Color color_Default = new(148 / 255f, 148 / 255f, 148 / 255f), color_Disable = new(210 / 255f, 74 / 255f, 74 / 255f);

    int bmID, bmType, currentSelectedServerID = NoServer;
    List<CardServerList> allServerListCard = [];
    List<CardServerCondition> allServerConditionCard = [];
    SC_MigrationInfo? migrationInfo;
    eServerCustomConfig myServerConfig;

    /// <summary>Opens the popup. Outside a town, shows a toast and returns false.</summary>
    public static bool Open(BMData product)
    {
        if (!IsInTownOrToast())
            return false;
        if (UIManager.Open<PopupBmShopServerChange>() is { } popup)
            popup.SetBmInfo(product.type, product.id);
        return true;
    }

    /// <summary>Whether UnableMoveItem applies: only to moves from a normal server group to a PvP one.</summary>
    public static bool ShouldApplyCondition_UnableMoveItem(eMigrationCondition condition, eServerCustomConfig mine, eServerCustomConfig selected) =>
        condition == eMigrationCondition.UnableMoveItem && mine == eServerCustomConfig.None && selected == eServerCustomConfig.PVPCustom;

    public void SetBmInfo(int type, int id)
    {
        bmType = type;
        bmID = id;
        RequestMigrationInfo();
    }

    public void RequestMigrationInfo()
    {
        SetInputLock(true);
        ZonePacketHandler.SendMigrationInfo(bmType, bmID);
    }

    public void RequestMigration()
    {
        // this is null if the popup was closed before the player confirmed the move.
        if (this == null || !CanMigrateServer())
            return;
        SetInputLock(true);
        ZonePacketHandler.SendMigrationRequest(bmType, bmID, currentSelectedServerID, characterName);
    }

    /// <summary>Whether the popup awaits a reply from the server.</summary>
    bool IsInputLocked => GetVisible("InputMask");

    public void SetInputLock(bool isLocked) => SetVisible("InputMask", isLocked);
    public MigrationServerInfo? GetCurrentSelectedServerInfo() => migrationInfo?.serverInfoList.Find(server => server.serverGroupId == currentSelectedServerID);

    public void OnRecieveMigrationInfo(SC_MigrationInfo recv)
    {
        SetInputLock(false);
        if (recv.result != eCommonResult.Success)
        {
            PacketMsgHandler.ShowMsg(recv);
            Close();
            return;
        }
        migrationInfo = recv;
        myServerConfig = (eServerCustomConfig)(recv.serverInfoList.Find(server => server.serverGroupId == recv.myServerGroupId)?.customConfig ?? 0);
        var conditions = Enum.GetValues<eMigrationCondition>();
        allServerListCard = CardGrid.Fill(GetUIEventObjectMust<Grid>("grd_ServerList"), recv.serverInfoList.Count, "CardServerList", CardServerList.CreateCard,
            (card, i) => card.SetData(recv.serverInfoList[i], this));
        allServerConditionCard =
            CardGrid.Fill(GetUIEventObjectMust<Grid>("grd_CheckList"), conditions.Length, "CardServerCondition", CardServerCondition.CreateCard,
            (card, i) => card.SetData(conditions[i], !recv.disableConditionList.Contains(conditions[i])));
        GetUIEventObjectMust<ScrollView>("scr_ServerList").ResetPosition();
        currentSelectedServerID = NoServer;
        RefreshSelection();
    }

    public void OnRecieveMigrationResult(SC_MigrationRequest recv)
    {
        if (recv.result != eCommonResult.Success)
            PacketMsgHandler.ShowMsg(recv);
        Close();
    }

    public void SelectServer(int id)
    {
        if (id == currentSelectedServerID)
            return;
        currentSelectedServerID = id;
        RefreshSelection();
    }

    public bool CanMigrateServer() => GetCurrentSelectedServerInfo() is { state: eMigrationServerState.Enable } server
        && characterName.Length > 0 && server.charSlotCount < server.maxCharSlotCount && CheckDisableCondition((eServerCustomConfig)server.customConfig);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetVisible("obj_PopupName", false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_Help": WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), eWebGuideType.ServerTransfer); break;
            case "btn_OK": OnBtnOK(); break;
            case "btn_close" or "btn_Cancle": Close(); break;
            case "lbl_Name" or "btn_ChangeName": OpenNameInput(); break;
            case "btn_pn_close": SetVisible("obj_PopupName", false); break;
            case "btn_pn_check_name": CheckName(); break;
        }
    }

    protected override void OnInit() => RefreshSelection();

    void IEachFrame.EachFrame()
    {
        if (!ZonePlayer.IsInstall || !ZonePlayer.Instance.IsBattleState)
            return;
        Toast.Say("UI_Serverrelocation_beshotfiled");
        Close();
    }

    /// <summary>Whether the player is in a town. If not, shows a toast.</summary>
    static bool IsInTownOrToast()
    {
        var isInTown = ZonePlayer.Instance.IsTownArea();
        if (!isInTown)
            Toast.Say("UI_Serverrelocation_combatareafiled");
        return isInTown;
    }

    void Close() => UIManager.Instance.DeleteUI(ID);

    /// <summary>Whether a move is possible despite the unmet conditions in <c>disableConditionList</c>.</summary>
    bool CheckDisableCondition(eServerCustomConfig target) => migrationInfo!.disableConditionList
        .All(condition => condition == eMigrationCondition.UnableMoveItem && !ShouldApplyCondition_UnableMoveItem(condition, myServerConfig, target));

    void RefreshSelection()
    {
        var server = GetCurrentSelectedServerInfo();
        allServerListCard.ForEach(card => card.OnSelectChanged(currentSelectedServerID));
        allServerConditionCard.ForEach(card => card.OnServerSelected(server is not null, myServerConfig, (eServerCustomConfig)(server?.customConfig ?? 0)));
        var isFull = server?.charSlotCount >= server?.maxCharSlotCount;
        SetLabel("lbl_SlotCount", server is null ? "0" : $"{server.charSlotCount}/{server.maxCharSlotCount}");
        var message = "UI_Serverrelocation_character_default";
        if (server is not null)
            message = isFull ? "UI_Serverrelocation_character_faile" : "UI_Serverrelocation_character_success";
        SetLabelColor("lbl_SlotMessage", text: message, isFull ? color_Disable : color_Default, localize: true);
        SetName(""); // the player must enter a name for each server group
    }

    void OnBtnOK()
    {
        if (!CanMigrateServer())
            Toast.Say("UI_Serverrelocation_PurchaseFailed");
        else if (IsInTownOrToast())
            ConfirmDialog.Ask("UIMsg_Notice", Localization.Get("UI_Serverrelocation_pupopmsg"), RequestMigration);
    }
}
