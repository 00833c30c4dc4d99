using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Places the cards of new pets, turns them over, and updates the popup's buttons.
public partial class PopupPetResult
{
    public const int MIX_COUNT_MAX = 11;

    const float zero = CardPetMixResult.zero, one = CardPetMixResult.one, TabletShift = -118;

    CardPetMixResult[] petCards = [];
    CardPetMixResult cardPetBonus = null!;
    Coroutine? coPlayGacha;
    bool isForceAllClicked;

    /// <summary>Whether the opening animation of a purchase or remix is over.</summary>
    public bool IsOpenReady { get; private set; }

    IEnumerable<CardPetMixResult> UsedCards => petCards.Take(petList.Count);
    IEnumerable<CardPetMixResult> AllCards => HasBonus ? UsedCards.Append(cardPetBonus) : UsedCards;
    bool HasBonus => bonusPetList.Count > 0;
    bool AreAllTurned => UsedCards.All(card => card.isClicked);
    bool IsBonusHidden => IsBuyLayout && HasBonus && !cardPetBonus.isClicked;
    bool IsDone => AreAllTurned && !IsBonusHidden;
    bool OffersRemix => AreAllTurned && resultType != eResultType.Remix && petList.Exists(row => PetManager.GetRemixData(row) is not null);

    bool IsSoldOut => bmItem is not null && DataManager.Instance.loaderBMData.GetBMData(bmType, bmId) is { buyLimitCount: > 0 } product
        && bmItem.buyCount >= product.buyLimitCount;

    public void RefreshBtnState()
    {
        if (IsBuyLayout)
            RefreshBtnState_Buy();
        else
            RefreshBtnState_Mix();
    }

    public void RefreshBtnState_Mix()
    {
        SetVisible(BtnGoRemixMixUIEventKey, OffersRemix);
        SetVisible("btn_next_mix", AreAllTurned);
        SetVisible("btn_show_mix", !isForceAllClicked && !AreAllTurned);
        RefreshSharedButtons("mix", AreAllTurned);
    }

    public void RefreshBtnState_Buy()
    {
        var isDone = IsDone;
        SetVisible(BtnGoRemixBuyUIEventKey, OffersRemix);
        SetVisible(ReBuyBtnUIEventKey, isDone && !IsSoldOut && resultType == eResultType.Buy);
        SetVisible(BtnNextBuyUIKey, isDone);
        SetVisible(BtnShowBuyUIKey, IsOpenReady && !isForceAllClicked && !isDone);
        RefreshSharedButtons("buy", isDone);
    }

    /// <summary>Updates the buttons and labels that both layouts have.</summary>
    /// <param name="layout">part of the buttons' UI keys: "mix" or "buy"</param>
    /// <param name="isDone">whether all cards are turned over; true also enables input again and calls <see cref="ShowChatMsg"/></param>
    void RefreshSharedButtons(string layout, bool isDone)
    {
        SetVisible($"lbl_waits_{layout}", OffersRemix);
        SetLabel($"lbl_waits_{layout}", Localization.Format("Pet_TakeThem", Localization.Get("Pet_ToOffers")));
        // Highlights btn_next, except while a pet can be remixed.
        GetUIEventObjectMust<Button>($"btn_next_{layout}").Style = OffersRemix ? "normal" : "main";
        SetVisible($"lbl_{layout}ok", petList.Count == 1);
        SetVisible($"lbl_{layout}ok_all", petList.Count != 1);
        GetUIEventObjectMust<Grid>($"group_btns_{layout}").Reposition();
        if (!isDone)
            return;
        SetVisible("obj_block", false);
        ShowChatMsg();
    }

    void MakeCards()
    {
        petCards = new CardPetMixResult[MIX_COUNT_MAX];
        for (var i = 0; i < petCards.Length; i++)
        {
            // Creates the card at a temporary position. PlaceCards moves it later.
            var card = CardPetMixResult.CreatePetCard(GetUIEventObject("obj_pos_10")!.Object);
            card.Object.Name = $"CardPetMixResult{i:D2}";
            card.index = i + 1;
            petCards[i] = card;
        }
        cardPetBonus = CardPetMixResult.CreatePetCard(GetUIEventObject("obj_cardpetbonus")!.Object);
    }

    void CardInit()
    {
        foreach (var card in petCards)
            card.Hide();
    }

    void RefreshMixInfo()
    {
        SetVisible("obj_success_mix", true);
        ShowCardArea(isShow: true);
        SetMixResultPosition();
        ShowPetCard();
    }

    void RefreshBuyInfo()
    {
        SetVisible("obj_success_buy", true);
        ShowCardArea(isShow: true);
        MakeScrollViewBonusPet();
        SetBuyResultPosition();
    }

    /// <summary>Shows the card of the bonus pet, if there is one.</summary>
    void MakeScrollViewBonusPet()
    {
        cardPetBonus.Hide();
        if (!HasBonus)
            return;
        cardPetBonus.Init();
        cardPetBonus.Show();
        cardPetBonus.SetPetData(bonusPetList[0], resultType);
    }

    void SetMixResultPosition() => PlaceCards("obj_pos_");

    /// <summary>Places the cards of a purchase or remix.</summary>
    void SetBuyResultPosition()
    {
        PlaceCards("obj_bpos_");
        var hasMostCards = petList.Count == MIX_COUNT_MAX;
        var position = Vector3.Zero;
        if (HasBonus)
            position = GetUIEventObject("obj_bonus_pos")!.Transform.LocalPosition;
        // Shifts a full set of cards, to fit it on a tablet's narrower screen.
        else if (hasMostCards && GameManager.IsTabletPCResolution)
            position.X = TabletShift;
        GetUIEventObject("obj_buy_10")!.Transform.LocalPosition = position;
    }

    /// <summary>Places the cards on anchors. There is a separate group of anchors for each number of cards.</summary>
    void PlaceCards(string anchors)
    {
        for (var i = 0; i < MIX_COUNT_MAX; i++)
        {
            SetVisible($"{anchors}{i + 1}", i + 1 == petList.Count);
            petCards[i].Init();
            if (i >= petList.Count)
                continue;
            petCards[i].SetUIParent(GetUIEventObject($"{anchors}{petList.Count}_{i + 1}")!.Object, setAnchor: false);
            petCards[i].SetPetData(petList[i], resultType);
        }
    }

    void ShowPetCard()
    {
        foreach (var card in UsedCards)
            card.Show();
        // Shows the golden aura of a single card. Otherwise, a rare pet's card would need two clicks to turn over.
        if (petList.Count == 1)
            petCards[0].SetGoldSilverBronzeEffect(isShow: true);
    }

    /// <summary>Shows or hides cards and buttons. The cards only change their alpha, so their animations continue.</summary>
    void ShowCardArea(bool isShow)
    {
        SetWidgetAlpha(IsBuyLayout ? "obj_buy_10" : "obj_mix_10", isShow ? one : 0);
        SetWidgetAlpha("obj_bonus_pet", isShow && HasBonus ? one : 0);
        SetVisible(IsBuyLayout ? "group_btns_buy" : "group_btns_mix", isShow);
    }

    IEnumerator CoPlayGacha()
    {
        IsOpenReady = false;
        SetVisible("obj_block", true);
        SetWidgetAlpha("ob_buy_position", zero);
        RefreshInfo();
        SetVisible(petList.Count == 1 ? "eff_gacha1" : "eff_gacha10", true);
        yield return Waiters.Seconds(1);
        ShowPetCard();
        SetWidgetAlpha("ob_buy_position", one);
        yield return Waiters.Seconds(0.5f);
        if (HasBonus && !cardPetBonus.isClicked)
            cardPetBonus.PlayStartEffect();
        yield return Waiters.Seconds(0.5f);
        SetVisible("eff_gacha1", false);
        SetVisible("eff_gacha10", false);
        yield return Waiters.Seconds(1.5f);
        SetVisible("obj_block", false);
        IsOpenReady = true;
        RefreshBtnState_Buy();
        UIManager.Instance.LockStack(isLocked: false);
    }

    void OnBtnShow_Mix() => OpenAll(UsedCards);
    void OnBtnShow_Buy() => OpenAll(AllCards);

    /// <summary>Turns over all cards. Cards of grade Epic or higher may need another click.</summary>
    void OpenAll(IEnumerable<CardPetMixResult> cards)
    {
        foreach (var card in cards.Where(card => !card.isClicked))
            card.OnPlayOpenWithOutScene();
        isForceAllClicked = true;
        RefreshBtnState();
    }

    void OnBtnNext_Buy()
    {
        if (AreAllTurned)
            OnBtnClose();
    }
}
