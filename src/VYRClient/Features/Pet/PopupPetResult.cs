/*
 * Shows the outcome of a pet operation, either as cards or as a 3D model. A caller opens the popup
 * with Open and hands over the outcome through one of the SetData overloads: a list of ids for
 * cards, or one id for the pet that the awakening panels read. Both overloads call PrepareResult,
 * which stops a running animation and hides the old panels before the new result appears. Buy and
 * Remix results then play through the CoPlayGacha coroutine, while the others are drawn at once by
 * RefreshInfo. OnDisableUI clears the stored result, gives the model back to WindowPet and unlocks
 * the back key.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the result of a pet purchase, mix, remix or awakening.</summary>
public partial class PopupPetResult : UIPopup3
{
    public enum eResultType { None, Awaken, Mix, Buy, Remix }

    public const string ReBuyBtnUIEventKey = "btn_rebuy", BtnShowBuyUIKey = "btn_show_buy", BtnNextBuyUIKey = "btn_next_buy";
    public const string BtnGoRemixMixUIEventKey = "btn_goremix_mix", BtnGoRemixBuyUIEventKey = "btn_goremix_buy";

    /// <summary>
    /// UIInit hides these before each result. A panel that a layout turns on but that is missing
    /// here could stay visible under the next result.
    /// </summary>
    static readonly string[] Panels =
    [
        "obj_3dmodelview_info", "obj_3dmodelview", "obj_success_awaken", "obj_success_mix", "obj_success_buy", "obj_fail_awaken", "obj_block", "eff_gacha1", "eff_gacha10",
    ];

    /// <summary>
    /// Hold only rows that were found in the pet table, so an index here can differ from the index
    /// in the id list that was passed in.
    /// </summary>
    readonly List<PetData> petList = [], bonusPetList = [];
    /// <summary>
    /// Set only by the SetData overload for a single pet, and null after OnDisableUI. Its readers
    /// check for null.
    /// </summary>
    Pet? pet;
    eResultType resultType;
    bool isSuccess;
    UIStat uiStatusEffect_awaken = null!;
    PetPreview preview = null!;
    int bmType, bmId;
    BMItem? bmItem;
    PopupBmShopBuy? popupBMShopBuy;

    /// <summary>
    /// A remix result reuses the purchase layout and its animation, so both types take the same
    /// path.
    /// </summary>
    bool IsBuyLayout => resultType is eResultType.Buy or eResultType.Remix;

    public static PopupPetResult? Open() => UIManager.Open<PopupPetResult>();

    /// <summary>Sets the shop product that the "buy again" button offers.</summary>
    public void SetBMData(int _bmType, int _bmId)
    {
        bmType = _bmType;
        bmId = _bmId;
        // If the product is not found, bmItem is null and OnBtnReBuy does nothing.
        bmItem = BMShopManager.instance.GetBMItem(_bmType, _bmId);
    }

    public void SetData(List<int> _petIdList, List<int>? _bonusPetList, bool _isSuccess, eResultType _resultType)
    {
        Fill(petList, _petIdList);
        Fill(bonusPetList, _bonusPetList ?? []);
        // Has to run before the check below, because IsBuyLayout reads the resultType that is set
        // here.
        PrepareResult(_isSuccess, _resultType);
        if (IsBuyLayout)
        {
            // The handle is kept so that PrepareResult can stop the animation for a new result,
            // and OnDisableUI when the popup closes.
            coPlayGacha = StartCoroutine(CoPlayGacha());
            return;
        }
        RefreshInfo();

        // Ignores pets beyond MIX_COUNT_MAX, because the popup has no cards for them.
        static void Fill(List<PetData> rows, List<int> ids)
        {
            rows.Clear();
            // OfType drops ids without a table row before Take counts, so an unknown id does not
            // use up a card.
            rows.AddRange(ids.Select(DataManager.Instance.GetPetData).OfType<PetData>().Take(MIX_COUNT_MAX));
        }
    }

    /// <summary>
    /// Stores the pet for the awakening panels and leaves petList as it is. If the pet is not
    /// found, the panel still opens, but its name and model are not filled in.
    /// </summary>
    public void SetData(int petId, bool _isSuccess, eResultType _resultType)
    {
        pet = PetManager.instance.GetPet(petId);
        PlaySound(_isSuccess ? UIName.sound_alarm : UIName.sound_failure);
        PrepareResult(_isSuccess, _resultType);
        RefreshInfo();
    }

    /// <summary>Shows a pet of a high grade as a 3D model.</summary>
    public void OnClickBetterCard(int petId)
    {
        // Swaps the card area for the 3D view. OnBtnOk_3d reverses this.
        SetVisible("obj_3dmodelview_info", true);
        ShowCardArea(isShow: false);
        var row = DataManager.Instance.GetPetData(petId);
        // Without a row the label is hidden as well, so that it does not keep the name of the pet
        // shown before.
        SetVisible("lbl_3dview_petName", row is not null);
        if (row is null)
            return;
        CreatePetModel(petId);
        this.SetPetName("lbl_3dview_petName", row);
    }

    public override void Delete() => preview.Clear();

    /// <summary>Handles the back key: lists the pets of face-down cards in the chat, and calls <see cref="ShowChatMsg"/>.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        ShowChatMsg();
        ListFaceDownPets();
    }

    public override void OnEnableUI()
    {
        ShowWindowModel(isShow: false);
        base.OnEnableUI();
        PopupTopbar.SetWidgetAlpha(0);
        UIInit();
        CardInit();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        // While the program quits, skips the steps below, which reach into other windows and
        // managers.
        if (FrameLoop.IsQuitting)
            return;
        ShowWindowModel(isShow: true);
        PopupTopbar.SetWidgetAlpha(1);
        preview.Clear();
        resultType = eResultType.None;
        isSuccess = false;
        pet = null;
        bmType = 0;
        bmId = 0;
        bmItem = null;
        petList.Clear();
        bonusPetList.Clear();
        // The popup can close before CoPlayGacha has unlocked the back key. Without this call, the
        // key would stay locked after the popup is gone.
        UIManager.Instance.LockStack(isLocked: false);
        // The shop popup is created by OnBtnReBuy on demand. Dropping the reference as well makes
        // the next click create a new one.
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
            case "btn_ok_awaken" or "btn_ok_fail" or "btn_next_mix": OnBtnClose(); break;
            case "btn_ok_3d": OnBtnOk_3d(); break;
            case "btn_show_mix": OnBtnShow_Mix(); break;
            case BtnShowBuyUIKey: OnBtnShow_Buy(); break;
            case BtnNextBuyUIKey: OnBtnNext_Buy(); break;
            case ReBuyBtnUIEventKey: OnBtnReBuy(); break;
            case BtnGoRemixMixUIEventKey or BtnGoRemixBuyUIEventKey: OnBtnGoRemix(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        preview = this.MakePetPreview();
        uiStatusEffect_awaken = this.MakeStatList(eCardStatType.PET_AWAKEN, "obj_grid_status_awaken", scrollKey: null);
        MakeCards();
    }

    static void ShowWindowModel(bool isShow)
    {
        // The popup can also be shown while WindowPet is not, and then there is no model to hide
        // or restore.
        if (UIManager.Shown<WindowPet>() is { } window)
            window.Show3DModel(isShow);
    }

    void PrepareResult(bool success, eResultType type)
    {
        isSuccess = success;
        resultType = type;
        // Stops the old animation before the panels and cards are reset, because a coroutine that
        // is still running could change them again afterwards.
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

    /// <summary>Shows the result. After a mix or awakening, also enables the back key.</summary>
    void RefreshInfo()
    {
        switch (resultType)
        {
            // Without a result the panels stay hidden and the back key keeps its state.
            case eResultType.None:
                return;
            case eResultType.Buy or eResultType.Remix:
                RefreshBuyInfo();
                RefreshBtnState_Buy();
                // Returns without enabling the back key, because CoPlayGacha enables it later.
                return;
            case eResultType.Mix:
                RefreshMixInfo();
                RefreshBtnState_Mix();
                break;
            case eResultType.Awaken when isSuccess:
                RefreshAwakenInfo_Success();
                break;
            // Reached by an awakening that failed: the guard of the case above rejects it, and the
            // other result types have their own cases.
            default:
                RefreshAwakenInfo_Fail();
                break;
        }
        UIManager.Instance.LockStack(isLocked: false);
    }

    void RefreshAwakenInfo_Success()
    {
        SetVisible("obj_success_awaken", true);
        if (pet?.petData is not { } row)
            return;
        this.SetPetName("lbl_awakenPetName", row);
        CreatePetModel(row.id);
        // stat1 is null, because a pet has no awakening bonus before it is awakened.
        uiStatusEffect_awaken.Show(stat1: null, stat2: PetManager.GetAwakenBonus(row));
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
        // Removes the previous model first, so that two pets are not shown at once when the player
        // looks at several cards in a row.
        preview.Clear();
        preview.CreatePetModel(petId);
    }

    /// <summary>Announces a rare awakened pet in the chat. After a purchase or mix, lets the server announce rare pets.</summary>
    void ShowChatMsg()
    {
        // Reads isSuccess, resultType and pet, which OnDisableUI resets, so this has to run before
        // the popup is disabled. A Remix result matches neither branch below and announces
        // nothing.
        if (!isSuccess)
            return;
        if (resultType is eResultType.Buy or eResultType.Mix)
            ZonePacketHandler.SendContentComplete(resultType == eResultType.Buy ? eContentType.PetBuy : eContentType.PetMix);
        else if (resultType == eResultType.Awaken && pet is not null)
            ChatManager.Instance.PetMixMsg(eUIContentNotify.PetUpgrade, pet.petId, ZonePlayer.Instance.PCName); // also announces awakenings
    }

    /// <summary>Lists the pets of face-down cards in the chat, for a player who closes the popup without turning them over.</summary>
    void ListFaceDownPets()
    {
        // Relies on AllCards returning only cards that hold a pet, because petdata is used without
        // a null check.
        foreach (var card in AllCards.Where(static card => !card.isClicked))
            ChatManager.Instance.PetMixMsg(eUIContentNotify.PetAdd, card.petdata!.id, name: null);
    }

    void OnBtnOk_3d()
    {
        SetVisible("obj_3dmodelview", false);
        SetVisible("obj_3dmodelview_info", false);
        ShowCardArea(isShow: true);
        RefreshBtnState();
    }

    void OnBtnReBuy()
    {
        if (bmItem is null)
            return;
        // Creates the shop popup on the first click and reuses it for later clicks while this
        // popup stays open.
        if (popupBMShopBuy == null)
        {
            popupBMShopBuy = UIManager.Instance.CreateUI<PopupBmShopBuy>()!;
            popupBMShopBuy.SetParent(GetUIEventObject("obj_shopbuy")!.Object);
        }
        popupBMShopBuy.SetBMInfo(bmItem);
        popupBMShopBuy.Show();
        popupBMShopBuy.ShowMyCurrency(isShow: true);
    }

    void OnBtnGoRemix()
    {
        // The bonus pet can still be face down when this button appears.
        ListFaceDownPets();
        // The listing above reads the cards of this popup, so it has to come before the popup is
        // deleted.
        OnBtnClose();
        UIManager.Hide<WindowPet>();
        UIManager.Hide<WindowBmShop>();
        PopupPetRemix.RequestToServerOpen();
    }

    void OnBtnClose() => UIManager.Instance.DeleteUI(ID);
}
