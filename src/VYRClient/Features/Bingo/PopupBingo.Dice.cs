/*
 * Runs both kinds of throw, from the button to the marked number. A button handler checks the cost
 * through MayThrow; a normal throw is then sent at once, while a decision throw first waits for
 * the player to pick and confirm a cell. The server's reply arrives in OnThrowDice, which starts
 * the roulette, or in OnThrowDecisionDice, which marks the cell directly. Both paths end in
 * SelectNumber. The field _mode tells which phase is active, and the roulette coroutine runs only
 * while it is Mode.Roulette.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Throws dice. A normal die marks a random number, a decision die a number that the player selects.
public partial class PopupBingo
{
    const float RouletteSeconds = 3, RouletteStepSeconds = 0.02f, HighlightSeconds = 0.05f;

    Mode _mode;

    /// <summary>The number that the server has drawn. The roulette animation ends on it.</summary>
    uint _numberForRouletteSelect;

    Coroutine? _coNumberSelect;

    public void OnThrowDice(int numberSlotIndex, long diceCount, long decisionDiceCount)
    {
        SetDiceCount(diceCount);
        SetDecisionDiceCount(decisionDiceCount);
        // An index without a card updates only the counts and starts no animation.
        if (_cardBingoNumberList.ElementAtOrDefault(numberSlotIndex) is { } card)
            StartRoulette((uint)card.number);
    }

    public void OnThrowDecisionDice(int numberSlotIndex, long decisionDiceCount)
    {
        SetDecisionDiceCount(decisionDiceCount);
        if (_cardBingoNumberList.ElementAtOrDefault(numberSlotIndex) is { } card)
            SelectNumber(card);
        // SelectNumber already returns to Mode.Default, but this also removes the select marks
        // from the cards, and it ends the selection when the index has no card.
        EndDecisionSelect();
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        base.OnStackBackBtn(ref isPopStack);
        // Lets the back key close the popup only in Mode.Default.
        isPopStack &= _mode == Mode.Default;
        // Comes after the mode test above, because ending either phase sets Mode.Default, and the
        // same key press would then close the popup too.
        if (_mode == Mode.DecisionSelect)
            EndDecisionSelect();
        else if (_mode == Mode.Roulette)
            EndRoulette();
    }

    /// <summary>
    /// Switches only the backgrounds and the cancel button. The select marks on the cards belong to
    /// StartDecisionSelect and EndDecisionSelect.
    /// </summary>
    void SetMode(Mode mode)
    {
        _mode = mode;
        SetVisible("rouletteBG", mode == Mode.Roulette);
        SetVisible("decisionSelectBG", mode == Mode.DecisionSelect);
        SetVisible(UIEventKey_cancelDecisionBtn, mode == Mode.DecisionSelect);
    }

    bool MayThrow(bool isAffordable, string lackKey)
    {
        // Tested before the cost, so a full board reports completion even when the player also
        // lacks dice.
        if (_allNumberPicked)
        {
            Toast.Say("UIEventComplete");
            return false;
        }
        if (!isAffordable)
            Toast.Say(lackKey);
        return isAffordable;
    }

    void OnThrowDiceBtn()
    {
        if (MayThrow(_diceCount >= _diceNeedCount, "UIEventBingoCountError"))
            NetworkManager.Instance.SendPacket(new CS_WebEventBingoCastDice { isRandomDice = true });
    }

    void OnThrowDecisionDiceBtn()
    {
        if (MayThrow(_decisionDiceCount >= _decisionDiceNeedCount, "UIEventBingoCompleteCountError"))
            StartDecisionSelect();
    }

    void StartDecisionSelect()
    {
        // Must run first: it marks the drawn number, so that card is no longer offered below, and
        // it sets Mode.Default, which would otherwise undo the new mode.
        EndRoulette();
        SetMode(Mode.DecisionSelect);
        _cardBingoNumberList.ForEach(card => card.SetSelectMode(!card.IsPicked()));
    }

    void EndDecisionSelect()
    {
        _cardBingoNumberList.ForEach(card => card.SetSelectMode(false));
        SetMode(Mode.Default);
    }

    void ConfirmChoice(CardBingoNumber card, int cell)
    {
        // Ignores clicks outside the decision phase and on cells that are already picked, since
        // only unpicked cells get select mode.
        if (!card.isSelectMode)
            return;
        PopUpMessageBox.Show(Localization.Get("UIEventBingoCompleteNotice"), Localization.Format("UIEventBingoCompleteNum", card.number), PopUpMessageBox.ePopupType.OkCancel,
            (result, _) =>
            {
                // Sends the board index, not the number: cell 7 showing 12 sends 7. The mode stays
                // DecisionSelect until the reply reaches OnThrowDecisionDice.
                if (result == PopUpMessageBox.ePopupResult.Ok)
                    NetworkManager.Instance.SendPacket(new CS_WebEventBingoCastDice { acquireIndex = cell });
                else
                    EndDecisionSelect();
            }, "UIEventBingoCompleteOK", "UIEventBingoCompleteNO");
    }

    void StartRoulette(uint number)
    {
        // Ends a running roulette first, which marks its number before the new number replaces it.
        EndRoulette();
        EndDecisionSelect();
        SetMode(Mode.Roulette);
        _numberForRouletteSelect = number;
        // The old coroutine tests only _mode, which is Roulette again by now, so without this stop
        // it would keep running beside the new one.
        HudUtil.Stop(ref _coNumberSelect);
        _coNumberSelect = StartCoroutine(CoSelectRouletteNumber());
    }

    /// <summary>Highlights random numbers for <see cref="RouletteSeconds"/>, then the drawn one, and ends the roulette.</summary>
    IEnumerator CoSelectRouletteNumber()
    {
        var start = Clock.Time;
        var shownSince = Clock.Time;
        // Differs from next, so the first pass highlights cell 0.
        var shown = -1;
        var next = 0;
        while (_mode == Mode.Roulette)
        {
            if (shown != next)
            {
                shown = next;
                shownSince = Clock.Time;
                _cardBingoNumberList[shown].PlayHighlight(HighlightSeconds);
            }
            var isOver = Clock.Time - start > RouletteSeconds;
            if (isOver && IsRouletteTarget(_cardBingoNumberList[shown]))
                EndRoulette();
            else if (isOver)
                next = _cardBingoNumberList.FindLastIndex(IsRouletteTarget); // exactly one card has the number
            else if (Clock.Time - shownSince > RouletteStepSeconds)
                next = SharedRandom.Range(0, _cardBingoNumberList.Count);
            yield return null;
        }
    }

    bool IsRouletteTarget(CardBingoNumber card) => card.number == _numberForRouletteSelect;

    void EndRoulette()
    {
        // Does nothing in other modes. SelectNumber leaves Mode.Roulette, so a second call cannot
        // mark the number twice.
        if (_mode == Mode.Roulette && _cardBingoNumberList.Find(IsRouletteTarget) is { } card)
            SelectNumber(card);
    }

    /// <summary>Marks a number, and tells the player whether it is new.</summary>
    void SelectNumber(CardBingoNumber card)
    {
        // Reads IsPicked before the card is marked below; afterwards every number would count as a
        // repeat.
        var text = Localization.Format(card.IsPicked() ? "UIEventBingoPopupOverlapNum" : "UIEventBingoPopupNewNum", card.number);
        PopUpMessageBox.Show(Localization.Get("UIEventBingoPopupNotice"), text, PopUpMessageBox.ePopupType.Ok, resultCallBack: null, "UIEventBingoPopupOK");
        card.SetPickedState(true);
        UpdateNumberCards();
        UpdateRewardCards(atNumberSelecting: true); // also plays the effects of new complete lines
        SetMode(Mode.Default);
    }
}
