/*
 * Shows the outcome of a costume composition or strengthening in two steps. Show stores the ids
 * and the outcome and starts in the Confirm phase, which gives nothing away. A click or the back
 * button then moves to ResultPhase, where ShowPhase switches the visible groups, plays the sound
 * and fills in the details. All item data is looked up from the stored ids when the result is
 * drawn.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Waits for a click, and then shows the result of a composition or strengthening.</summary>
public class PopupCostumeResult : UIPopup3
{
    public enum Phase { Confirm, ResultComposition, ResultStrengthening }
    public enum ResultType { Composition, Strengthening }

    /// <summary>
    /// The UI group of each phase. ShowPhase goes through these entries to show one group and hide
    /// the others, so a phase without an entry would have no group of its own.
    /// </summary>
    static readonly Dictionary<Phase, string> _phaseBaseUIKeyDic = new()
    {
        [Phase.Confirm] = "phase_confirm", [Phase.ResultComposition] = "phase_result", [Phase.ResultStrengthening] = "phase_result_strengthening",
    };

    ResultType _resultType;
    Phase _phase;
    bool _success;
    int _resultItemID, _mainItemID, _materialItemID;
    UIModelViewer _successResultModelViewer = null!;
    /// <summary>
    /// These are empty structs until OnInit fills them, so SetItem must not be called earlier.
    /// </summary>
    ItemSlot _strengtheningItemCard, _mainItemSlot, _materialItemSlot;
    UIStat _strengtheningUIStat = null!;

    Phase ResultPhase => _resultType == ResultType.Composition ? Phase.ResultComposition : Phase.ResultStrengthening;

    /// <summary>Opens the popup. Takes item ids instead of items, because the player may no longer have the items.</summary>
    public static void Show(ResultType resultType, int mainItemID, int materialItemID, int resultItemID, bool success)
    {
        var popup = UIManager.Open<PopupCostumeResult>();
        if (popup == null)
            return;
        popup._resultType = resultType;
        popup._success = success;
        popup._mainItemID = mainItemID;
        popup._materialItemID = materialItemID;
        popup._resultItemID = resultItemID;
        // Comes last, because the phases read the fields set above.
        popup.ShowPhase(Phase.Confirm);
    }

    public void ShowPhase(Phase phase)
    {
        _phase = phase;
        foreach (var (each, key) in _phaseBaseUIKeyDic)
            SetVisible(key, each == phase);
        // This group is shared by both result phases and appears along with the phase's own group.
        SetVisible("group_phase_result", phase != Phase.Confirm);
        // The sound reveals the outcome, so it has to wait until the Confirm phase is over.
        if (phase != Phase.Confirm)
            PlaySound(_success ? UIName.sound_alarm : UIName.sound_failure);
        if (phase == Phase.ResultComposition)
            ShowComposition();
        else if (phase == Phase.ResultStrengthening)
            ShowStrengthening();
    }

    public void Close() => UIManager.Instance.DeleteUI(ID);

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        // In a result phase isPopStack keeps the value that the caller gave it.
        if (_phase != Phase.Confirm)
            return;
        // Keeps the popup on the stack, so that the back button leads to the result instead of
        // skipping it.
        isPopStack = false;
        ShowPhase(ResultPhase);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Shows the result without checking the event type, because these buttons raise only clicks and double clicks.
        if (key is ("btn_confirm" or "btn_confirm_touch") && _phase == Phase.Confirm)
        {
            // The condition on _phase lets this run from Confirm only, so the second click of a
            // double click does not show the result or send the packet again.
            ShowPhase(ResultPhase);
            // Lets the server announce a rare result, now that the player has seen it.
            ZonePacketHandler.SendContentComplete(_resultType == ResultType.Composition ? eContentType.CostumeMix : eContentType.ItemEnchant);
        }
        else if (key == "btn_confirm_in_result")
        {
            Close();
        }
    }

    protected override void OnInit()
    {
        _successResultModelViewer = GetUIEventObjectMust<UIModelViewer>("modelviewer");
        _strengtheningUIStat = this.MakeStatList(eCardStatType.ITEM_STAT_ENCHANT);
        _strengtheningItemCard = MakeSlot("str_itemslot", "str_item_name");
        _mainItemSlot = MakeSlot("main_item_slot", "main_item_name");
        _materialItemSlot = MakeSlot("material_item_slot", "material_item_name");

        ItemSlot MakeSlot(string slotKey, string nameKey) => new(CardItem.CreateItemCard(GetUIEventObject(slotKey)!.Object)!, GetUIEventObjectMust<Label>(nameKey));
    }

    static ItemData? RowOf(int itemId) => DataManager.Instance.loaderItem.FindItemData(itemId);

    void ShowComposition()
    {
        SetVisible("result_success", _success);
        SetVisible("result_fail", !_success);
        // A failed composition has no new costume to present, so it shows the two costumes that
        // were used.
        if (!_success)
        {
            _mainItemSlot.SetItem(_mainItemID);
            _materialItemSlot.SetItem(_materialItemID);
            return;
        }
        var row = RowOf(_resultItemID);
        SetLabel("label_costume_name", ItemUtil.GetItemName(row));
        // Without a row there is no model id, and the viewer is left as it is.
        if (row is not null)
            _successResultModelViewer.SetModel(row.modelId, eAniTrigger.Idle);
    }

    void ShowStrengthening()
    {
        // Compares the main item with the result item. The card, levels and stats are filled in
        // for a failure too; the outcome only switches the success and failure objects.
        var before = RowOf(_mainItemID);
        var after = RowOf(_resultItemID);
        SetVisible("result_strengthening_success", _success);
        SetVisible("result_strengthening_fail", !_success);
        SetVisible("strengthening_success_effect", _success);
        _strengtheningItemCard.SetItem(_resultItemID);
        SetLabel("lbl_itemEnchantBefore", UpgradeTexts.Level(before));
        SetLabel("lbl_itemEnchantAfter", UpgradeTexts.Level(after));
        _strengtheningUIStat.Compare(before, after);
    }

    /// <summary>
    /// Ties a card to its name label, so that both are set from the same item id.
    /// </summary>
    readonly record struct ItemSlot(CardItem itemCard, Label itemNameLabel)
    {
        public void SetItem(int itemId)
        {
            itemCard.ShowItem(RowOf(itemId), count: 0); // 0 shows no number
            itemNameLabel.Text = ItemUtil.GetItemName(RowOf(itemId));
        }
    }
}
