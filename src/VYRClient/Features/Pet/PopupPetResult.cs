using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows what came of a purchase, an egg, a mix or a remix on cards that lie face down, or how an awakening went.</summary>
public partial class PopupPetResult : UIPopup3
{
    public enum eResultType { None, Awaken, Mix, Buy, Remix, Hatch }

    public const string ReBuyBtnUIEventKey = "btn_rebuy", BtnShowBuyUIKey = "btn_show_buy", BtnNextBuyUIKey = "btn_next_buy";
    public const string BtnGoRemixMixUIEventKey = "btn_goremix_mix", BtnGoRemixBuyUIEventKey = "btn_goremix_buy";

    static readonly string[] Panels =
    [
        "obj_3dmodelview_info", "obj_3dmodelview", "obj_success_awaken", "obj_success_mix", "obj_success_buy", "obj_fail_awaken", "obj_block", "eff_gacha1", "eff_gacha10",
    ];

    readonly List<PetData> petList = [], bonusPetList = [];
    Pet? pet;
    eResultType resultType;
    bool isSuccess, _isConfirmed;
    UIStat uiStatusEffect_awaken = null!;
    PetModelStand stand = null!;
    int bmType, bmId;
    BMItem? bmItem;
    PopupBmShopBuy? popupBMShopBuy;

    /// <summary>A remixed or hatched pet is revealed like a bought one.</summary>
    bool IsBuyLayout => resultType is eResultType.Buy or eResultType.Remix or eResultType.Hatch;

    public static PopupPetResult? Open() => UIManager.Open<PopupPetResult>();

    /// <summary>The pet is its owner's own already, and can be called from here. Eggs are opened one at a time.</summary>
    public static void ShowHatched(int petId)
    {
        if (Open() is { } popup)
            popup.SetData([petId], null, true, eResultType.Hatch);
    }

    /// <summary>The product that can be bought again. It is set before the pets.</summary>
    public void SetBMData(int _bmType, int _bmId) => (bmType, bmId, bmItem) = (_bmType, _bmId, BMShopManager.instance.GetBMItem(_bmType, _bmId));

    public void SetData(List<int> _petIdList, List<int>? _bonusPetList, bool _isSuccess, eResultType _resultType)
    {
        Fill(petList, _petIdList);
        Fill(bonusPetList, _bonusPetList ?? []);
        Begin(_isSuccess, _resultType);
        if (IsBuyLayout)
        {
            coPlayGacha = StartRoutine(CoPlayGacha());
            return;
        }
        RefreshInfo();

        static void Fill(List<PetData> rows, List<int> ids)
        {
            rows.Clear();
            rows.AddRange(ids.Select(DataManager.Instance.GetPetData).OfType<PetData>().Take(MIX_COUNT_MAX));
        }
    }

    public void SetData(int petId, bool _isSuccess, eResultType _resultType)
    {
        pet = PetManager.instance.GetPet(petId);
        PlaySound(_isSuccess ? UIName.sound_alarm : UIName.sound_failure);
        Begin(_isSuccess, _resultType);
        RefreshInfo();
    }

    /// <summary>A card of a high grade has turned: its pet takes the stage.</summary>
    public void OnClickBetterCard(int petId)
    {
        SetVisible("obj_3dmodelview_info", true);
        ShowCards(false);
        var row = DataManager.Instance.GetPetData(petId);
        SetVisible("lbl_3dview_petName", row is not null);
        if (row is null)
            return;
        CreatePetModel(petId);
        this.SetPetName("lbl_3dview_petName", row);
    }

    public override void Delete() => stand.Clear();

    /// <summary>What has come is seen before it goes: the key turns the cards first.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        isPopStack = resultType is eResultType.None or eResultType.Awaken || IsDone && !GetVisible("obj_3dmodelview_info");
        if (isPopStack)
        {
            ShowChatMsg();
            Confirm();
        }
        else if (GetVisible("obj_3dmodelview_info"))
            OnBtnOk_3d();
        else if (!IsBuyLayout)
            OnBtnShow_Mix();
        else if (IsOpenReady)
            OnBtnShow_Buy();
    }

    public override void OnEnableUI()
    {
        ShowWindowModel(false);
        base.OnEnableUI();
        PopupTopbar.SetWidgetAlpha(0);
        UIInit();
        CardInit();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting)
            return;
        ShowWindowModel(true);
        UIManager.Instance.delayActionProcess.AddTickDelayAction(1, static () =>
        {
            if (UIManager.Shown<WindowPet>() is { } window)
                window.ShowOffers();
        });
        PopupTopbar.SetWidgetAlpha(1);
        stand.Clear();
        if (petList.Count > 0 && !IsDone)
            TellUnseen();
        else if (resultType == eResultType.Awaken && !_isConfirmed && pet is not null)
            WindowPet.TellAwakening(pet.petId, isSuccess);
        (resultType, isSuccess, pet, bmType, bmId, bmItem) = (eResultType.None, false, null, 0, 0, null);
        petList.Clear();
        bonusPetList.Clear();
        UIManager.Instance.LockStack(false);
        if (popupBMShopBuy != null)
            UIManager.Instance.DeleteUI(popupBMShopBuy.ID);
        popupBMShopBuy = null;
        HudUtil.Stop(ref coPlayGacha);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_ok_awaken" or "btn_ok_fail" or "btn_next_mix": OnBtnNext(); break;
            case "btn_ok_3d": OnBtnOk_3d(); break;
            case "btn_show_mix": OnBtnShow_Mix(); break;
            case BtnShowBuyUIKey: OnBtnShow_Buy(); break;
            case BtnNextBuyUIKey: OnBtnNext_Buy(); break;
            case ReBuyBtnUIEventKey: OnBtnReBuy(); break;
            case "btn_call": OnBtnCall(); break;
            case BtnGoRemixMixUIEventKey or BtnGoRemixBuyUIEventKey: OnBtnGoRemix(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        stand = this.MakeModelStand();
        uiStatusEffect_awaken = this.MakeStatList(eCardStatType.PET_AWAKEN, "obj_grid_status_awaken", null);
        MakeCards();
    }

    static void ShowWindowModel(bool isShow)
    {
        if (UIManager.Shown<WindowPet>() is { } window)
            window.Show3DModel(isShow);
    }

    void Begin(bool success, eResultType type)
    {
        (isSuccess, resultType, _isConfirmed) = (success, type, false);
        HudUtil.Stop(ref coPlayGacha);
        UIInit();
        CardInit();
    }

    void UIInit()
    {
        foreach (var key in Panels)
            SetVisible(key, false);
        isForceAllClicked = false;
    }

    void RefreshInfo()
    {
        switch (resultType)
        {
            case eResultType.None:
                return;
            case eResultType.Buy or eResultType.Remix or eResultType.Hatch:
                RefreshBuyInfo();
                RefreshBtnState_Buy();
                return;
            case eResultType.Mix:
                RefreshMixInfo();
                RefreshBtnState_Mix();
                break;
            case eResultType.Awaken when isSuccess:
                RefreshAwakenInfo_Success();
                break;
            default:
                RefreshAwakenInfo_Fail();
                break;
        }
        UIManager.Instance.LockStack(false);
    }

    void RefreshAwakenInfo_Success()
    {
        SetVisible("obj_success_awaken", true);
        if (pet?.petData is not { } row)
            return;
        this.SetPetName("lbl_awakenPetName", row);
        CreatePetModel(row.id);
        uiStatusEffect_awaken.Show(null, PetManager.GetAwakenBonus(row));
    }

    void RefreshAwakenInfo_Fail()
    {
        SetVisible("obj_fail_awaken", true);
        if (pet?.petData is not { } row)
            return;
        SetLabel("lbl_failPetName", Localization.Get(row.name));
        CreatePetModel(row.id);
    }

    void CreatePetModel(int petId)
    {
        SetVisible("obj_3dmodelview", true);
        stand.Clear();
        stand.CreatePetModel(petId);
    }

    void ShowChatMsg()
    {
        if (!isSuccess)
            return;
        if (resultType is eResultType.Buy or eResultType.Mix)
            ZonePacketHandler.SendContentComplete(resultType == eResultType.Buy ? eContentType.PetBuy : eContentType.PetMix);
        else if (resultType == eResultType.Awaken && pet is not null)
            ChatManager.Instance.PetMixMsg(eUIContentNotify.PetUpgrade, pet.petId, ZonePlayer.Instance.PCName);
    }

    /// <summary>Whoever was called away, as by a fall, does not see these cards again.</summary>
    void TellUnseen()
    {
        List<int> pets = [.. petList.Concat(bonusPetList).Select(static row => row.id)];
        if (resultType == eResultType.Mix)
            WindowPet.TellMixOutcome(pets);
        else
            ChatManager.Instance.Announce(Localization.Format("Pet_NewOnes", WindowPet.NamesOf(pets)));
        ShowChatMsg();
    }

    void OnBtnOk_3d()
    {
        SetVisible("obj_3dmodelview", false);
        SetVisible("obj_3dmodelview_info", false);
        ShowCards(true);
        RefreshBtnState();
    }

    void OnBtnReBuy()
    {
        if (bmItem is null)
            return;
        if (popupBMShopBuy == null)
        {
            popupBMShopBuy = UIManager.Instance.CreateUI<PopupBmShopBuy>()!;
            popupBMShopBuy.SetParent(GetUIEventObject("obj_shopbuy")!.Object);
        }
        popupBMShopBuy.SetBMInfo(bmItem);
        popupBMShopBuy.Show();
        popupBMShopBuy.ShowMyCurrency(true);
    }

    void OnBtnNext()
    {
        Confirm();
        OnBtnClose();
    }

    /// <summary>The player has seen enough. Pets that can still be changed are not among his own until they are taken.</summary>
    void Confirm()
    {
        _isConfirmed = true;
        if (OffersRemix)
            Toast.Say("Pet_WaitsOutside", Localization.Get("UI_Pet_HUD_Button"));
    }

    void OnBtnCall()
    {
        var petId = petList[0].id;
        OnBtnClose();
        ZonePacketHandler.SendPetSummon(petId);
    }

    void OnBtnGoRemix()
    {
        var window = Array.Find((string[])[UIName.WINDOW_PET, UIName.WINDOW_BM_SHOP], UIManager.Instance.IsShow);
        var tab = UIManager.Shown<PopupMenuSide>() is { } side ? side.GetSelectedIndex() : 0;
        OnBtnClose();
        UIManager.Instance.HideUI(UIName.WINDOW_PET);
        UIManager.Instance.HideUI(UIName.WINDOW_BM_SHOP);
        PopupPetRemix.RequestToServerOpen(window is null ? null : () =>
        {
            UIManager.Instance.ShowUI(window);
            PopupMenuSide.ChangeTab(tab);
        });
    }

    void OnBtnClose() => UIManager.Instance.DeleteUI(ID);
}
