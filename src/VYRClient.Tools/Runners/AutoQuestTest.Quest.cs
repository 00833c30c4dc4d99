using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Advances the first quest in the quest tracker, and fights back when the hero is hit.</summary>
public partial class AutoQuestTest
{
    const float LongestIdleSeconds = 3, FarthestWalk = 20, FightOnSeconds = 2, QuietSeconds = 4, LongestQuestSeconds = 120;

    Coroutine? _coTakeOffAutoBattle;
    float _waitQuestStartTime, _timeForTakeOffAutoBattle, _timeOfLastHit;
    /// <summary>The current quest, and the time when this test began to work on it.</summary>
    (int QuestId, float Since) _firstAttempt;
    bool _isWaitQuest, _isCheckingBattleEnd;

    /// <summary>Whether this test has acted on the quest and waits for its progress.</summary>
    public bool isWaitQuest
    {
        get => _isWaitQuest;
        set
        {
            _isWaitQuest = value;
            if (value)
                _waitQuestStartTime = Clock.Time;
        }
    }

    public static bool IsAutoBattleBtnOn() => ZonePlayer.IsInstall && ZonePlayer.Instance.GetAutoPlayType() == eAutoPlayType.BattleAround;

    public static void SetAutoBattleBtn(bool isOn)
    {
        if (IsAutoBattleBtnOn() != isOn)
            Click(UIName.WIDGET_ACTION_BTN_BOTTOM, "btn_autoplay");
    }

    public void ReserveTakeOffAutoBattle(float delay)
    {
        _timeForTakeOffAutoBattle = Clock.Time + delay;
        _coTakeOffAutoBattle ??= StartCoroutine(Poll(PollSeconds, () =>
        {
            if (_timeForTakeOffAutoBattle == 0 || _timeForTakeOffAutoBattle > Clock.Time)
                return;
            _timeForTakeOffAutoBattle = 0;
            SetAutoBattleBtn(false);
        }));
    }

    public void ResetWaitQuestForTargetCharacter()
    {
        isWaitQuest = false;
        _trigger.onPcAniEnter -= OnUnitAniEnterForCollection;
        _trigger.onTransitCommand -= OnUnitTransitionForCollection;
    }

    void AssistQuest()
    {
        var tracker = UIManager.Shown<WidgetHudQuest>();
        if (tracker == null || tracker.IsLockQuestCard)
            return;
        var hero = ZonePlayer.OwnCharacter!.GetCharacterAi();
        if (_isWaitQuest)
        {
            var isIdle = ZonePlayer.Instance.currentState == ZonePlayer.eState.Idle && hero.character.characterState == eCharacterState.Alive;
            // Ends the wait when the hero is idle, but not within the first LongestIdleSeconds.
            _isWaitQuest = !isIdle || Clock.Time - _waitQuestStartTime <= LongestIdleSeconds;
            return;
        }
        if (tracker.FindFirstQuestCard() is not { curQuest: { } quest } card)
            return;
        var row = quest.questData;
        FightWhenStuck(tracker);
        // _timeForTakeOffAutoBattle is 0 outside a fight.
        var isFighting = _timeForTakeOffAutoBattle != 0;
        if (isFighting || tracker.IsAutoQuest())
            return;
        if (hero.level < row.requireLevel)
            SendCheat($"/level {row.requireLevel}");
        var isUnplayable = row.questType is eQuestType.TutorialBMBuyItem or eQuestType.TutorialItemRestore or eQuestType.TutorialCraftItem;
        if (_firstAttempt.QuestId != row.questId)
            _firstAttempt = (row.questId, Clock.Time);
        // This test cannot play every quest. After LongestQuestSeconds, a cheat completes the quest.
        var isStuck = Clock.Time - _firstAttempt.Since > LongestQuestSeconds;
        if (isUnplayable || isStuck)
        {
            SendCheat($"/compquest {row.questId}");
            WaitForEndOf(quest);
        }
        else if (!WidgetHudQuest.IsPossibleQuestTeleportDistance(row))
        {
            // Picks the character or clicks the button that the quest needs.
            WidgetHudQuest.OnSelectQuestCardInnerTeleportPossibleDistance(row, target => Approach(quest, target));
        }
        else if (!card.IsAutoActive)
        {
            tracker.Auto(card);
            StartCoroutine(Teleport(tracker, card));
        }
    }

    /// <summary>Stops the auto quest if the hero is stuck, and switches auto battle on for a while.</summary>
    void FightWhenStuck(WidgetHudQuest tracker)
    {
        ref var check = ref _autoPlayInteractionCheckInfo;
        var position = ZonePlayer.OwnCharacter!.Transform.Position;
        if (!tracker.IsAutoQuest() || position != check.beforePlayerPos)
            // Restarts the idle time.
            check.BeginPosFreezing();
        check.beforePlayerPos = position;
        var idleSeconds = check.GetFreezigTime();
        if (idleSeconds <= LongestIdleSeconds)
            return;
        tracker.StopAutoQuest();
        SetAutoBattleBtn(true);
        ReserveTakeOffAutoBattle(QuietSeconds);
    }

    void Approach(Quest quest, SceneObject target)
    {
        if (target.GetComponent<ZoneCharacterControl>() is { } character)
        {
            ZonePlayer.Instance.ClearAutoPlay(clearPause: true);
            ZonePlayer.Instance.Pick(character, isAuto: false, isInteraction: true);
            // Removes listeners that an earlier call may have added.
            ResetWaitQuestForTargetCharacter();
            isWaitQuest = true;
            quest.OnValueChange -= OnQuestProgressChange;
            quest.OnValueChange += OnQuestProgressChange;
            _trigger.onPcAniEnter += OnUnitAniEnterForCollection;
            _trigger.onTransitCommand += OnUnitTransitionForCollection;
        }
        else if (!IsAutoBattleBtnOn() && Click(target.GetComponent<UIEventObject>()))
        {
            WaitForEndOf(quest);
        }
    }

    void WaitForEndOf(Quest quest)
    {
        isWaitQuest = true;
        quest.OnCompleteQuest += _ => isWaitQuest = false;
    }

    static IEnumerator Teleport(WidgetHudQuest tracker, CardHudQuest card)
    {
        yield return null;
        // targetDistance is below 0 if the target is in another zone.
        if (card == null || card is not { isInQuestTeleportPossible: true, targetDistance: < 0 or > FarthestWalk })
            yield break;
        if (tracker.cardHudQuestTeleport is not { IsShow: true } offer || offer.GetUIEventObject("btn_teleport") is not { } button)
            yield break;
        if (Wallet.Gold < offer.teleportPrice)
            SendCheat("/setgold 1000000");
        yield return Waiters.Seconds(1);
        Click(button);
    }

    void OnQuestProgressChange(Quest quest) => ResetWaitQuestForTargetCharacter();

    void OnUnitTransitionForCollection(PlayerCommand command) => _isWaitQuest &= command.type != ePlayerCommandType.Move;

    /// <summary>Makes the hero fight back if he is hit during a quest's task.</summary>
    void OnUnitAniEnterForCollection(eAniTrigger ani)
    {
        if (ani != eAniTrigger.Hit)
            return;
        _timeOfLastHit = Clock.Time;
        var isFightingBack = _isCheckingBattleEnd;
        if (!isFightingBack)
        {
            var mustFightBack = _isWaitQuest && !IsAutoBattleBtnOn();
            if (!mustFightBack)
                return;
            StartCoroutine(AwaitBattleEnd());
        }
        SetAutoBattleBtn(true);
        ReserveTakeOffAutoBattle(FightOnSeconds);
    }

    IEnumerator AwaitBattleEnd()
    {
        _isCheckingBattleEnd = true;
        do
            yield return Waiters.Seconds(1);
        while (Clock.Time - _timeOfLastHit <= QuietSeconds);
        ResetWaitQuestForTargetCharacter();
        _isCheckingBattleEnd = false;
    }
}
