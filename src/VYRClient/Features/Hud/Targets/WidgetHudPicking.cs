using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Lists the current enemy and up to three other targets in view.</summary>
public class WidgetHudPicking : UIVYRWidget
{
    const int MAX_SIZE = 4;

    /// <summary>The character of each row: first the current enemy, then three other possible targets.</summary>
    readonly ZCCRef[] targetList = [new(), new(), new(), new()];

    readonly CardHudPicking[] pickCards = new CardHudPicking[MAX_SIZE];
    CardHudPicking currentTargetWhereFolded = null!;
    CardHudPicking? _selectedCard;
    Coroutine? coUpdate;
    /// <summary>Countdown in seconds. The list is updated when the countdown falls below 0.</summary>
    int refreshTime;

    static int AutoPickTime => GameConfig.Account?.clientSave.autoPickTime ?? 1;

    ZCCRef curTarget => targetList[0];
    public bool IsOpen => GetVisible("btn_pageDown");

    public void SetCurrentBattleTarget(ZoneCharacterControl? zcc)
    {
        if (zcc != null && curTarget.Get() == zcc)
            return;
        curTarget.Set(zcc);
        RefreshScrollView();
    }

    /// <summary>Highlights the card of the current target, without targeting it again. Null removes the highlight.</summary>
    public void SelectTarget(ZoneCharacterControl? zcc)
    {
        if (zcc == null)
        {
            SetSelectedCard(null, picksTarget: false);
            return;
        }
        // Finds the character's card. While the list is folded, only currentTargetWhereFolded is visible.
        var card = IsOpen ? Array.Find(pickCards, row => row.Zcc == zcc) : currentTargetWhereFolded;
        if (card != null && card.Zcc == zcc)
            SetSelectedCard(card, picksTarget: false);
    }

    /// <summary>Fills the rows below the current enemy with the best targets.</summary>
    public void RefreshCandidateList()
    {
        var candidates = ZonePlayer.OwnCharacter != null ? ZonePlayer.Instance.FindTargetCandidateList() : null;
        // Excludes the first row's enemy, which is a candidate again if the character has stopped fighting it.
        if (curTarget.Get() is { } enemy)
            candidates?.Remove(enemy);
        var selectedRow = _selectedCard == null ? -1 : _selectedCard.cardIndex;
        var selected = _selectedCard == null ? null : _selectedCard.Zcc;
        var rank = 0;
        for (var row = 1; row < MAX_SIZE; row++)
        {
            // Keeps the selected character in its row, in place of a candidate.
            if (row == selectedRow)
            {
                targetList[row].Set(selected);
            }
            else
            {
                var isSelected = selected != null && Candidate(rank) == selected;
                // Skips the selected character, which is shown in its own row.
                if (isSelected)
                    rank++;
                targetList[row].Set(Candidate(rank));
            }
            rank++;
        }
        RefreshScrollView();

        ZoneCharacterControl? Candidate(int rank) => rank < candidates?.Count ? candidates[rank] : null;
    }

    /// <summary>Targets the character after the current target in the list, even while the list is folded.</summary>
    public void OnTabSelectTarget()
    {
        RefreshCandidateList();
        var picked = ZonePlayer.Instance.pickingZCC.Get();
        var first = picked == null ? 0 : Array.FindIndex(pickCards, card => card.Zcc == picked) + 1;
        var wantsMonsters = GameConfig.Account?.clientSave.targetMonster ?? true;
        // Searches three rows, starting after the row of the picked character.
        for (var step = 0; step < MAX_SIZE - 1; step++)
        {
            var card = pickCards[(first + step) % MAX_SIZE];
            if (card.Zcc is not { } zcc || (!wantsMonsters && zcc.GetCharacterAi().IsMonster()))
                continue;
            SetSelectedCard(card, picksTarget: true);
            return;
        }
    }

    /// <summary>Unfolds or folds the list, and keeps its state in the account's settings.</summary>
    public void OnPageOpen(bool isOn)
    {
        SetVisible("obj_container", isOn);
        SetVisible("btn_pageDown", isOn);
        SetVisible("btn_pageUp", !isOn);
        HudUtil.Stop(ref coUpdate);
        // Keeps updating the list, even while it is folded.
        if (Object.ActiveInHierarchy)
            coUpdate = StartCoroutine(CoUpdate());
        if (isOn)
        {
            RefreshScrollView();
        }
        else
        {
            StopAllEffect();
            SetSelectedCard(null, picksTarget: false);
        }
        GameConfig.Account?.clientSave.pickingUIOpen = isOn;
    }

    public void StopAllEffect()
    {
        foreach (var card in pickCards)
            card.StopCandidateEffect();
    }

    /// <summary>Returns the first card that shows a character, or null if no card does.</summary>
    public CardHudPicking? GetFirstCardHudPicking() => Array.Find(pickCards, static card => card.Zcc != null);

    /// <summary>Folds the target list when the basic tutorial starts.</summary>
    public void StartTutorialBasic()
    {
        if (IsOpen)
            GetUIEventObject("btn_pageDown")!.SendMessageClick();
    }

    public UIEventObject? GetCurrentRefreshBtn()
    {
        if (GetVisible("btn_near"))
            return GetUIEventObject("btn_near");
        return GetVisible("btn_far") ? GetUIEventObject("btn_far") : null;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        refreshTime = AutoPickTime;
        SetCurrentBattleTarget(null);
        RefreshCandidateList();
        OnPageOpen(GameConfig.Account is { clientSave.pickingUIOpen: true });
    }

    public override void OnDisableUI() => HudUtil.Stop(ref coUpdate);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_tab")
            OnTabSelectTarget();
        else if (key is "btn_near" or "btn_far")
            OnToggleTargetList();
        else if (key is "btn_pageUp" or "btn_pageDown")
            OnPageOpen(isOn: key == "btn_pageUp");
    }

    protected override void OnInit()
    {
        currentTargetWhereFolded = CreateCard("obj_folded", row: 0);
        for (var row = 0; row < MAX_SIZE; row++)
            pickCards[row] = CreateCard($"obj_slot{row + 1}", row);
    }

    CardHudPicking CreateCard(string parentKey, int row)
    {
        var card = CardHudPicking.CreateCard(GetUIEventObject(parentKey)!.Object);
        card.Object.Name = $"CardHudPicking{row:D2}";
        card.SetRow(row);
        card.EventSelect = OnSelectCard;
        return card;
    }

    void RefreshScrollView()
    {
        currentTargetWhereFolded.SetZcc(curTarget.Get(), glows: false);
        var picked = ZonePlayer.IsInstall ? ZonePlayer.Instance.pickingZCC.Get() : null;
        for (var row = 0; row < MAX_SIZE; row++)
        {
            // The current enemy is only in the first row, even if it was selected in another.
            var isCurrentEnemy = row > 0 && targetList[row].Get() == curTarget.Get();
            pickCards[row].SetZcc(isCurrentEnemy ? null : targetList[row].Get(), glows: IsOpen);
            if (IsOpen && picked != null && pickCards[row].Zcc == picked)
                SetSelectedCard(pickCards[row], picksTarget: false);
        }
    }

    void OnSelectCard(UICard card) => SetSelectedCard(card is CardHudPicking row && ZoneCharacterControl.IsValidAlive(row.Zcc) ? row : null, picksTarget: true);

    /// <param name="picksTarget">true to also target the card's character and interact with it if possible, false to only mark the card</param>
    void SetSelectedCard(CardHudPicking? card, bool picksTarget)
    {
        if (_selectedCard != null && _selectedCard != card)
            _selectedCard.SetSelect(false, picksTarget);
        _selectedCard = card;
        if (card != null)
            card.SetSelect(true, picksTarget);
    }

    /// <summary>Updates the target list. Of the two refresh buttons, shows "btn_near" and hides "btn_far".</summary>
    void OnToggleTargetList()
    {
        RefreshCandidateList();
        SetVisible("btn_near", true);
        SetVisible("btn_far", false);
    }

    void RefreshRemainTime() => SetProgressBar("pgr_refreshTime", (float)refreshTime / AutoPickTime);

    IEnumerator CoUpdate()
    {
        while (true)
        {
            RefreshRemainTime();
            // Counts down past 0, so the list is updated every AutoPickTime + 1 seconds.
            refreshTime--;
            if (refreshTime < 0)
            {
                RefreshCandidateList();
                refreshTime = AutoPickTime;
            }
            yield return Waiters.Seconds(1);
        }
    }
}
