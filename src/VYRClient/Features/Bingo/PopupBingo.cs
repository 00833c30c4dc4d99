/*
 * Builds the board and keeps its cells, line rewards and dice counts in step with the server's
 * data. Open creates the popup and Fill loads everything into it; later replies enter through
 * OnReward, OnTotalBingoReward and the dice methods, which redraw with UpdateNumberCards and
 * UpdateRewardCards. Line highlights follow from the picked cells, whereas reward states follow
 * from the bit flags in GameManager.BingoInfo, so those flags must be stored before a redraw.
 * Lines and cells are indexed from 0, but the steps exchanged with the server count from 1.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A bingo board. Dice mark its numbers, and each complete line gives a reward.</summary>
public partial class PopupBingo : UIPopup2
{
    public enum Mode { Default, Roulette, DecisionSelect }

    public readonly record struct ItemDataCountPair(ItemData? itemData, int itemCount);

    public const int BingoMaxNumber = 25, TotalBingoRewardWebEventIndex = 11;
    public const string UIEventKey_cancelDecisionBtn = "cancelDecisionBtn", ReceiveAllBingoRewardBtnUIKey = "receiveAllBingoRewardBtn";
    /// <summary>
    /// Five columns and five rows make 10 lines, with steps 1 to 10. Step 11,
    /// TotalBingoRewardWebEventIndex, is the whole board.
    /// </summary>
    const int Side = 5, Lines = 2 * Side;
    const float LineEffectSeconds = 1;

    /// <summary>Indexes of the lines that are columns.</summary>
    static readonly List<int> _columnBingoRewardIndexList = [.. Enumerable.Range(0, Side)];

    /// <summary>The cells of each line.</summary>
    static readonly Dictionary<int, List<int>> _cardRewardAndCardNumberIndexListDic = Enumerable.Range(0, Lines)
        .ToDictionary(line => line, line => Enumerable.Range(0, Side).Select(i => CellOf(line, i)).ToList());

    /// <summary>Key of the effect for each line, which plays when the line becomes complete.</summary>
    static readonly Dictionary<int, string> _cardRewardAndEffectObjUIKeyDic = Enumerable.Range(0, Lines)
        .ToDictionary(line => line, line => line < Side ? $"EFF_bingo_h{line + 1}" : $"EFF_bingo_w{line - Side + 1}");

    readonly List<CardBingoNumber> _cardBingoNumberList = [];
    readonly List<CardBingoReward> _cardBingoRewardList = [];
    /// <summary>
    /// Created by SetTotalBingoRewardItem during Fill. UpdateRewardCards and the claim button rely
    /// on that and do not test for null.
    /// </summary>
    CardBingoReward? _totalBingoRewardCard;
    CardItem? _diceItemCard;
    /// <summary>
    /// Copies of the last known counts, which MayThrow compares with the costs below. A throw does
    /// not lower them; the reply brings new values.
    /// </summary>
    long _diceCount, _decisionDiceCount;
    int _diceNeedCount, _decisionDiceNeedCount, _bingoCount, _bingoMaxCount;
    /// <summary>
    /// Recomputed by UpdateNumberCards, so it is current only after that call.
    /// </summary>
    bool _allNumberPicked;

    static GameManager.BingoInfo Info => GameManager.Instance.bingoInfo;
    static int rewardGotBitFlags => Info.rewardGainBitFlags;
    static int rewardConditionCompleteBitFlags => Info.rewardConditionCompleteBitFlags;

    public static PopupBingo? Open(List<int> numbers, List<int>? pickedNumbers, long decisionDiceCount)
    {
        var popup = UIManager.Open<PopupBingo>();
        if (popup != null)
            popup.Fill(numbers, pickedNumbers, decisionDiceCount);
        return popup;
    }

    /// <summary>Requests the player's bingo board. The server's reply opens the popup.</summary>
    public static void AskForBoard() => NetworkManager.Instance.SendPacket(new CS_WebEventBingoInfo());

    /// <summary>
    /// Judges by the marks on the board, not by the server's flags. An index that is not a line,
    /// such as 10, or a cell without a card gives false.
    /// </summary>
    public bool IsBingoFromRewardCard(int rewardCardIndex) => _cardRewardAndCardNumberIndexListDic.TryGetValue(rewardCardIndex, out var cells)
        && cells.TrueForAll(cell => cell < _cardBingoNumberList.Count && _cardBingoNumberList[cell].IsPicked());

    /// <summary>
    /// Takes an index from 0, one less than the step. An index without a card still shows the toast
    /// but changes no card.
    /// </summary>
    public void OnReward(int rewardCardIndex) => OnTaken(_cardBingoRewardList.ElementAtOrDefault(rewardCardIndex));
    public void OnTotalBingoReward() => OnTaken(_totalBingoRewardCard);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Ignores type, because these buttons send only clicks and double clicks.
        switch (key)
        {
            case "closeBtn": OnCloseBtn(); break;
            case "throwDiceBtn":
                OnThrowDiceBtn();
                // Ignores the second click of a double click, which would throw another die.
                UIEvents.BlockInput(uiEvent.Object);
                break;
            case "throwDecisionDiceBtn": OnThrowDecisionDiceBtn(); break;
            case UIEventKey_cancelDecisionBtn: EndDecisionSelect(); break;
            case ReceiveAllBingoRewardBtnUIKey: OnTotalBingoRewardReceiveBtn(); break;
        }
    }

    protected override void OnInit() => IsCanBackBtn = true;

    /// <summary>
    /// The step counts from 1. The card changes only when the reply calls OnReward or
    /// OnTotalBingoReward.
    /// </summary>
    static void AskForReward(int step) => NetworkManager.Instance.SendPacket(new CS_WebEventBingoReward { reqStep = step });

    static void OnTaken(CardBingoReward? card)
    {
        if (card != null)
            card.SetState(CardBingoReward.State.GotReward);
        Toast.Say("UIEventBingoRewardMail");
    }

    /// <summary>Returns the board index of a line's cell. Lines 0 to 4 are the columns, 5 to 9 the rows.</summary>
    static int CellOf(int line, int i) => line < Side ? i * Side + line : (line - Side) * Side + i;

    /// <param name="step">number of the line, from 1; <see cref="TotalBingoRewardWebEventIndex"/> for the whole board</param>
    static CardBingoReward.State StateOf(int step)
    {
        // Tested first, because the condition bit stays set after a claim and would make a claimed
        // reward look claimable again.
        if (WebEventManager.HasStep(rewardGotBitFlags, step))
            return CardBingoReward.State.GotReward;
        return WebEventManager.HasStep(rewardConditionCompleteBitFlags, step) ? CardBingoReward.State.Complete : CardBingoReward.State.Default;
    }

    /// <summary>Returns the rewards by line number, from 1. <see cref="TotalBingoRewardWebEventIndex"/> is the key for the whole board.</summary>
    static Dictionary<int, ItemDataCountPair> ReadRewards()
    {
        var tables = DataManager.Instance;
        var rewards = new Dictionary<int, ItemDataCountPair>();
        // The empty result makes each lookup in Fill return a default pair with null item data,
        // which ShowItem ignores.
        if (tables.loaderEvent.GetSvrEvent(eEventType.BingoEvent) is null)
            return rewards;
        foreach (var row in tables.loaderWebEvent.GetWebEventDatas(eEventType.BingoEvent))
        {
            // Rows without a reward or a known item are left out. If two rows share an index, the
            // later one wins.
            if (tables.loaderReward.GetRewardFirst(row.rewardGroupID, EventRewards.OwnClass) is { } reward && tables.GetItemData(reward.rewardId) is { } item)
                rewards[row.index] = new(item, reward.rewardCount);
        }
        return rewards;
    }

    void Fill(List<int> numbers, List<int>? pickedNumbers, long decisionDiceCount)
    {
        // The cards must exist before the two Update calls: UpdateNumberCards walks the reward
        // cards to find full lines, and UpdateRewardCards needs the total card.
        var rewards = ReadRewards();
        var dice = Info.GetBingoDiceItemInfo();
        SetNumberCards(numbers, pickedNumbers);
        SetTotalBingoRewardItem(rewards.GetValueOrDefault(TotalBingoRewardWebEventIndex));
        SetRewardItemCards(rewards);
        SetDiceCount(InventoryManager.instance.GetItemHaveCount_byItemId(dice.itemID));
        SetDiceNeedCount(dice.needCount);
        SetDiceItem(dice.itemID);
        SetDecisionDiceCount(decisionDiceCount);
        SetDecisionDiceNeedCount(Info.GetBingoDecisionDiceNeedCount());
        UpdateNumberCards();
        // Passes false so that lines completed before the popup was filled do not play their
        // effects.
        UpdateRewardCards(atNumberSelecting: false);
        // Clears a mode and select marks that may remain from an earlier fill.
        EndDecisionSelect();
    }

    /// <summary>Creates one card for each child of a group. Children that already have a card are skipped.</summary>
    void MakeCards<T>(List<T> cards, string groupKey, Action<T, int> connect) where T : UICard
    {
        var group = GetUIEventObject(groupKey)!.Transform;
        // The list's count is both the progress and the next child index, so a repeated Fill adds
        // nothing once all children have cards.
        while (cards.Count < group.ChildCount)
        {
            if (CardGrid.Create<T>(group.Children[cards.Count].Object) is not { } card)
                return;
            card.Object.Name = $"{typeof(T).Name}{cards.Count:D2}";
            // Runs once per card with its fixed index, so the callbacks stay valid when the card
            // is later refilled.
            connect(card, cards.Count);
            card.Show();
            cards.Add(card);
        }
    }

    void SetNumberCards(List<int> numbers, List<int>? pickedNumbers)
    {
        MakeCards(_cardBingoNumberList, "numberCardSlotGroup", (card, cell) => card.onSelect = () => ConfirmChoice(card, cell));
        // Picked numbers are matched by value, not position: a cell showing 17 is picked if
        // pickedNumbers contains 17. Cells beyond the list show 0 and are unpicked.
        foreach (var (cell, card) in _cardBingoNumberList.Index())
            card.Reset(numbers.ElementAtOrDefault(cell), cell < numbers.Count && pickedNumbers?.Contains(numbers[cell]) == true);
    }

    void SetRewardItemCards(Dictionary<int, ItemDataCountPair> rewards)
    {
        MakeCards(_cardBingoRewardList, "rewardCardSlotGroup", static (card, line) =>
        {
            card.onSelectCompletionState = () => AskForReward(step: line + 1);
            card.onSelectDefaultState = static () => Toast.Say("UIEventBingoRewardError");
        });
        foreach (var (line, card) in _cardBingoRewardList.Index())
        {
            var reward = rewards.GetValueOrDefault(line + 1);
            card.SetRewardItem(reward.itemData, reward.itemCount);
        }
    }

    void SetTotalBingoRewardItem(ItemDataCountPair reward)
    {
        // Gets no callbacks, because the whole-board reward is claimed through the separate button
        // that OnTotalBingoRewardReceiveBtn handles.
        if (_totalBingoRewardCard == null)
            _totalBingoRewardCard = CardGrid.Create<CardBingoReward>(GetUIEventObject("allBingoRewardItemSlot")!.Object)!;
        _totalBingoRewardCard.Show();
        _totalBingoRewardCard.SetRewardItem(reward.itemData, reward.itemCount);
    }

    void SetDiceItem(int itemId) => CardBingoReward.ShowItem(ref _diceItemCard, this, "diceItemSlot", DataManager.Instance.GetItemData(itemId), count: 1);
    /// <summary>
    /// Groups thousands the same way in each culture: 12345 becomes "12,345", and 0 stays "0".
    /// </summary>
    void ShowCount(string key, long count) => SetLabel(key, count.ToString("#,0", CultureInfo.InvariantCulture));

    void SetDiceCount(long count)
    {
        _diceCount = count;
        ShowCount("LABEL_diceCount", count);
    }

    void SetDiceNeedCount(int count)
    {
        _diceNeedCount = count;
        ShowCount("LABEL_diceNeedCount", count);
    }

    void SetDecisionDiceCount(long count)
    {
        _decisionDiceCount = count;
        ShowCount("LABEL_decisionDiceCount", count);
    }

    void SetDecisionDiceNeedCount(int count)
    {
        _decisionDiceNeedCount = count;
        ShowCount("LABEL_decisionDiceNeedCount", count);
    }

    void UpdateTotalBingoCountInfo()
    {
        // The mask is 1023, which drops the whole-board bit. Flags of 1057 have bits 0, 5 and 10
        // set; masked they leave 33, so the label reads "2/10".
        const uint AllLines = (1u << Lines) - 1;
        SetTotalBingoCountInfo(BitOperations.PopCount((uint)rewardConditionCompleteBitFlags & AllLines), Lines);
    }

    void SetTotalBingoCountInfo(int count, int maxCount)
    {
        _bingoCount = count;
        _bingoMaxCount = maxCount;
        SetLabel("LABEL_allBingoCount", $"{_bingoCount}/{_bingoMaxCount}");
    }

    void UpdateNumberCards()
    {
        _allNumberPicked = _cardBingoNumberList.TrueForAll(card => card.IsPicked());
        _cardBingoNumberList.ForEach(card => card.SetLine(CardBingoNumber.LineType.None));
        // Marks the cells of completed lines. Each line has the same index as its reward card.
        foreach (var line in Enumerable.Range(0, _cardBingoRewardList.Count).Where(IsBingoFromRewardCard))
        {
            foreach (var cell in _cardRewardAndCardNumberIndexListDic[line])
                _cardBingoNumberList[cell].AddLine(_columnBingoRewardIndexList.Contains(line) ? CardBingoNumber.LineType.Column : CardBingoNumber.LineType.Row);
        }
    }

    void UpdateRewardCards(bool atNumberSelecting)
    {
        foreach (var (line, card) in _cardBingoRewardList.Index())
        {
            var state = StateOf(step: line + 1);
            // Must be read before SetState below overwrites the old state; otherwise no line would
            // ever count as new.
            var isNewlyComplete = state == CardBingoReward.State.Complete && card.state != state;
            if (atNumberSelecting && isNewlyComplete && _cardRewardAndEffectObjUIKeyDic.TryGetValue(line, out var effect))
            {
                SetVisible(effect, true);
                Later(LineEffectSeconds, () => SetVisible(effect, false));
            }
            card.SetState(state);
        }
        // Set outside the loop, so completing the whole board plays no line effect of its own.
        _totalBingoRewardCard!.SetState(StateOf(step: TotalBingoRewardWebEventIndex));
        UpdateTotalBingoCountInfo();
    }

    void OnCloseBtn() => UIManager.Instance.DeleteUI(ID);

    void OnTotalBingoRewardReceiveBtn()
    {
        // A reward that is already claimed matches neither branch, so the click is ignored.
        if (_totalBingoRewardCard!.state == CardBingoReward.State.Default)
            Toast.Say("UIEventBingoRewardError");
        else if (_totalBingoRewardCard.state == CardBingoReward.State.Complete)
            AskForReward(TotalBingoRewardWebEventIndex);
    }
}
