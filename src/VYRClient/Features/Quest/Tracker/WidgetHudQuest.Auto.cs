using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// A tap on a card: the walk to a far quest, with compass and teleport, or a hint at what is to be done near by.
public partial class WidgetHudQuest
{
    const string CompassPath = "Effect/ETC/quest_compass";
    const float TeleportDistance = 10, ArrivalDistance = 1, ArrivalCheckSeconds = 0.5f, CompassSeconds = 0.1f, NearPointRadius = 5, StandingStill = 0.2f, LookSeconds = 1, JourneySeconds = 10, LookAroundSeconds = 1.5f;

    const int MostPlaces = 12;

    SceneObject? mCompass;
    /// <summary>Also a card whose quest lies in another zone, and only offers its teleport.</summary>
    CardHudQuest? _autoPlayQuestCard;
    Routine? _coUpdateAutoQuest, coPlayCompass;
    bool _instantBlockAutoPlay, _isOnReadyTeleport;

    /// <summary>The walk leads from one hunt to the next: automatic play goes on there.</summary>
    bool _huntsOnArrival;

    public CardHudQuestTeleport cardHudQuestTeleport { get; private set; } = null!;
    public bool IsLockQuestCard => _isOnReadyTeleport;

    /// <summary>Its card leads the hero, or did so until a moment ago: a quest that is done ends the walk.</summary>
    public bool HasJustLed => IsAutoQuest() || Clock.Time - QuestManager.Instance.LedUntil < ArrivalCheckSeconds;

    public bool IsAutoQuest() => _autoPlayQuestCard != null && _autoPlayQuestCard.IsAutoActive;
    public CardHudQuestTeleport? GetActiveTeleportCard() => cardHudQuestTeleport.Object.ActiveInHierarchy ? cardHudQuestTeleport : null;
    public void OnReadyTeleport() => _isOnReadyTeleport = true;
    public void OnEndReadyTeleport() => _isOnReadyTeleport = false;

    /// <summary>The journey is paid, and leads on as a walk does.</summary>
    public void OnCardTeleportBtn(int questId)
    {
        CloseCardQuestTeleport();
        QuestManager.Instance.LedUntil = Clock.Time + JourneySeconds;
        var hunts = _huntsOnArrival;
        QuestManager.Instance.ReserveActionAfterQuestTeleport(() => GoOn(questId, hunts));
    }

    /// <summary>Zones share their coordinates: a target in another is always far.</summary>
    public static bool IsPossibleQuestTeleportDistance(QuestData row) => ZonePlayer.OwnCharacter is { } own
        && (!row.IsQuestZone(SceneLoader.Instance.enterZoneId) || own.Transform.Position.Distance2DSqr(row.GetTargetPos()) > TeleportDistance * TeleportDistance);

    /// <param name="onTarget">gets the button or the character that is pointed at</param>
    public static void OnSelectQuestCardInnerTeleportPossibleDistance(QuestData row, Action<SceneObject>? onTarget)
    {
        var text = "UI_GuildBattle_QuestMap";
        if (QuestManager.IsHuntQuestType(row))
        {
            PointAtAutoPlay(onTarget);
            if (ZonePlayer.OwnCharacter is { } own && NearestTargetOf(row, own) is { } prey)
                ZoneCameraMain.Instance.SetLookTarget(prey.Transform, LookSeconds, false);
            else
                text = "UI_GuildBattle_QuestMapNone";
        }
        else if (TargetOf(row) is not 0 and var characterId)
        {
            PointAtCharacter(characterId, onTarget);
        }
        else if (row.questType != eQuestType.GetItemId)
            return;
        Toast.Say(text, Localization.Get(row.completeDesc));
    }

    /// <summary>The character that a step is about. A lesson on what someone offers can be opened there once more.</summary>
    public static int TargetOf(QuestData row) => row.questType switch
    {
        eQuestType.NpcInteraction => row.completeId,
        eQuestType.ClientQuest => QuestManager.Instance.GetQuestData(row.prevQuestId) is { questType: eQuestType.NpcInteraction, questTypeValue: 1 } talk ? talk.completeId : 0,
        eQuestType.GetItemId => SourceOf(row),
        _ => QuestManager.IsCollectQuestType(row) ? row.dropCompleteId : 0,
    };

    /// <summary>What can be gathered nearest to the quest's place, or 0.</summary>
    static int SourceOf(QuestData row) => ZoneManager.Instance.ZCCList.Where(static other => other.GetCharacterAi().GetNpcType() == eNPCType.Collectable)
        .OrderBy(other => other.Transform.Position.Distance2DSqr(row.GetTargetPos())).Select(static other => other.GetCharacterAi().charId).FirstOrDefault();

    /// <summary>Who leaves by the gate to which a quest has led him goes on behind it.</summary>
    public static void OnZoneLeave()
    {
        if (UIManager.Find<WidgetHudQuest>() is { } tracker && WayOn.IsReached)
            tracker.GoOnAfterArrival();
    }

    void GoOnAfterArrival()
    {
        if (_autoPlayQuestCard == null || _autoPlayQuestCard.curQuest is not { questId: var questId })
            return;
        var hunts = _huntsOnArrival;
        QuestManager.Instance.ReserveActionAfterQuestTeleport(() => GoOn(questId, hunts));
    }

    /// <summary>Unless the player has something else in hand by then. Whoever fights by himself may still hold his weapon ready from before the journey.</summary>
    static void GoOn(int questId, bool hunts) => UIManager.Instance.delayActionProcess.AddSecondDelayAction(LookAroundSeconds, () =>
    {
        var player = ZonePlayer.Instance;
        if (UIManager.Shown<WidgetHudQuest>() is not { } tracker || tracker.FindQuestCards().Find(card => card.curQuest?.questId == questId) is not { } card
            || card.curQuest!.questData is var row && !row.IsQuestZone(SceneLoader.Instance.enterZoneId)
            || !player.isCanInputcontrol || player.HasAutoPlay() || player.IsWalkedByHand || player.IsBattleState && !hunts || !UIManager.Instance.IsGameInFront)
            return;
        if (IsPossibleQuestTeleportDistance(row))
            tracker.Auto(card, hunts);
        else if (hunts)
            UIBtnAutoPlay.StartBattleAround();
        else
            OnSelectQuestCardInnerTeleportPossibleDistance(row, null);
    });

    /// <param name="hunts">fought by himself before a journey ended that</param>
    public void Auto(CardHudQuest card, bool hunts = false)
    {
        _huntsOnArrival = (hunts || ZonePlayer.Instance.GetAutoPlayType() == eAutoPlayType.BattleAround) && QuestManager.IsHuntQuestType(card.curQuest!.questData);
        ZonePlayer.Instance.OnManualStartQuest();
        StartAutoQuest(card);
        RefreshAutoButton();
    }

    public void UnAuto(CardHudQuest card)
    {
        if (card.IsAutoActive)
            StopAutoQuest(card);
    }

    /// <summary>Also a walk that was to go on after a fight.</summary>
    public void StopAutoQuest()
    {
        if (_autoPlayQuestCard != null)
        {
            StopAutoQuest(_autoPlayQuestCard);
            return;
        }
        EventManager.Trigger.GetAutoPlayTrigger().onAutoPlay -= OnAutoPlay;
        StopRoutine(_coUpdateAutoQuest);
    }

    public void StopAutoQuest(CardHudQuest? card)
    {
        // Clearing the player's auto play tells of itself, and must not come back here.
        EventManager.Trigger.GetAutoPlayTrigger().onAutoPlay -= OnAutoPlay;
        if (_autoPlayQuestCard != null)
            QuestManager.Instance.LedUntil = MathF.Max(QuestManager.Instance.LedUntil, Clock.Time);
        _autoPlayQuestCard = null;
        HaltPlayer();
        HideCompass();
        StopRoutine(_coUpdateAutoQuest);
        if (card != null)
            card.SetAutoActive(active: false, force: false);
        CloseCardQuestTeleport();
        RefreshAutoButton();
    }

    static void RefreshAutoButton()
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is { } buttons)
            buttons.RefreshAutoplayBtnState();
    }

    /// <summary>None leads into an instance, and inside one walks. Only the tutorial's teaches the teleport.</summary>
    static bool HasTeleport(AreaTriggerData area) => area.isTeleport
        && (DataManager.Instance.GetZoneSettingData(area.zoneId) is not { isTutorial: false } land || !land.IsInstanceDungeon());

    static void HaltPlayer()
    {
        ZonePlayer.Instance.ClearAutoPlay(false);
        ZonePlayer.Instance.MoveStop(true);
    }

    static void PointAtAutoPlay(Action<SceneObject>? onTarget)
    {
        if (UIManager.Find<WidgetActionBtnBottom>() is not { } buttons || !buttons.TryGetUIEventObject("btn_autoplay", out var button))
            return;
        EffectManager.PlayUIEffect((int)EffectManager.eEffectId.QuestTouchAutoAttackEffect, button.uiWidget);
        onTarget?.Invoke(button.Object);
    }

    static void PointAtCharacter(int characterId, Action<SceneObject>? onTarget)
    {
        HaltPlayer();
        if (GetNearestCharacterForInteraction(characterId) is not { } target)
            return;
        target.PlayQuestTouchHereEffect();
        ZoneCameraMain.Instance.SetLookTarget(target.Transform, LookSeconds, false);
        onTarget?.Invoke(target.Object);
    }

    static ZoneCharacterControl? GetNearestCharacterForInteraction(int characterId) => ZonePlayer.OwnCharacter is { } own
        ? ZoneManager.Instance.FindAllCharacterByCharId(characterId).Where(ZoneCharacterControl.IsValidAlive).MinBy(other => other.Transform.Position.Distance2DSqr(own.Transform.Position))
        : null;

    void Listen()
    {
        StopListening();
        var units = EventManager.Trigger.GetUnitTrigger();
        units.onCreatePlayer += OnNewPC;
        units.onDeletePlayer += OnRemovePC;
        units.onTransitCommand += OnPlayerTransitCommand;
    }

    void StopListening()
    {
        if (!EventManager.IsInstall)
            return;
        var units = EventManager.Trigger.GetUnitTrigger();
        units.onCreatePlayer -= OnNewPC;
        units.onDeletePlayer -= OnRemovePC;
        units.onTransitCommand -= OnPlayerTransitCommand;
        EventManager.Trigger.GetAutoPlayTrigger().onAutoPlay -= OnAutoPlay;
    }

    void OnNewPC(int zid, int charId) => AddCompass(ZonePlayer.OwnCharacter);
    void OnRemovePC(int zid, int charId) => DellCompass();

    void OnAutoPlay(eAutoPlayType type)
    {
        if (type != eAutoPlayType.None)
            return;
        // The player has not called the walk off.
        if (!NetworkManager.Instance.IsConnected)
            GoOnAfterArrival();
        StopAutoQuest();
    }

    void OnPlayerTransitCommand(PlayerCommand command)
    {
        if (command.IsAutoCommand() || command.targetRef.Is(ZonePlayer.OwnCharacter))
            return;
        var strikesBack = command.type is ePlayerCommandType.Attack or ePlayerCommandType.Skill && ZonePlayer.Instance.HasFoe;
        // Whoever turns to the keeper himself is not led to him once more.
        if (!strikesBack)
            StopRoutine(_coUpdateAutoQuest);
        if (_autoPlayQuestCard == null || _autoPlayQuestCard.curQuest is not { } quest || WayOn.IsHost(command.GetTarget()))
            return;
        var hunts = _huntsOnArrival;
        StopAutoQuest();
        if (!strikesBack)
            return;
        _coUpdateAutoQuest = StartRoutine(CoGoOnAfterFight(quest.questId, hunts));
        // Whoever hunts, falls or taps another card meanwhile has something else in hand.
        EventManager.Trigger.GetAutoPlayTrigger().onAutoPlay += OnAutoPlay;
    }

    /// <summary>Whoever was attacked on his way has not changed his mind about where to go.</summary>
    IEnumerator CoGoOnAfterFight(int questId, bool hunts)
    {
        var player = ZonePlayer.Instance;
        do
            yield return Waiters.Seconds(ArrivalCheckSeconds);
        while (player.HasFoe || player.currentState != ZonePlayer.eState.Idle || !UIManager.Instance.IsGameInFront);
        if (player.isCanInputcontrol && FindQuestCards().Find(card => card.curQuest!.questId == questId) is { } card)
            Auto(card, hunts);
    }

    void StartAutoQuest(CardHudQuest card)
    {
        StopAutoQuest(_autoPlayQuestCard);
        HideAllTouchHereEffect();
        _timerForShowAllTouchHereEffect = Paused;
        _autoPlayQuestCard = card;
        var row = card.curQuest!.questData;
        if (StartAutoPlay(row))
        {
            card.SetAutoActive(active: true, force: false);
            ShowCompass(row.GetTargetPos());
            EventManager.Trigger.GetAutoPlayTrigger().onAutoPlay += OnAutoPlay;
        }
        if (!IsPossibleQuestTeleportDistance(row) || row.areaData is not { } area)
            return;
        if (HasTeleport(area))
            OpenCardQuestTeleport(card, row.questId, area.cost);
        if (area.zoneId != SceneLoader.Instance.enterZoneId)
            WayOn.Tell(area.zoneId, onFoot: !area.isTeleport, mayWalk: !_instantBlockAutoPlay);
    }

    bool StartAutoPlay(QuestData row)
    {
        if (row.areaData is not { } area)
        {
            Toast.Say("UIQuestErrorNoAreaData4");
            return false;
        }
        if (area.zoneId != SceneLoader.Instance.enterZoneId || ZonePlayer.OwnCharacter is not { } own)
            return false;
        var target = row.GetTargetPos();
        if (area.teleportRadius != 0 && PathFindManager.Instance.GetNavMesh(area.zoneId) is { } ground)
            target = PlaceBeside(target, area, ground, own.GetLocomotion().authBitBundle);
        if (!_instantBlockAutoPlay)
            ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.QuestMove, target);
        _instantBlockAutoPlay = false;
        _coUpdateAutoQuest = StartRoutine(CoUpdateAutoQuest(row, target));
        return true;
    }

    /// <summary>A chance place around the target, on its side of fences and water.</summary>
    static Vector3 PlaceBeside(Vector3 target, AreaTriggerData area, Quillmarks ground, ulong gates)
    {
        var place = target;
        for (int tries = 0; tries < MostPlaces; tries++)
        {
            // The ground nearest to a place in a wall may lie far off, and even in a gate.
            if (!ground.GetRandomPositionInRadius(target, out var near, area.teleportMinRadius, area.teleportRadius, gates, NearPointRadius)
                || near.clampedPosition.Distance2D(target) > area.teleportRadius)
                continue;
            place = near.clampedPosition;
            PathFindManager.Instance.GetStraightEndPosition(area.zoneId, near, target, gates, VYRShareLib.Pathfinding.Path.eMoveType.walk, out var end);
            if (end.clampedPosition.Distance2D(target) <= ArrivalDistance)
                break;
        }
        return place;
    }

    /// <summary>Where somebody stands on the spot, the walk ends beside it, and a hunt's as soon as prey is in reach: an archer keeps the distance.</summary>
    IEnumerator CoUpdateAutoQuest(QuestData row, Vector3 target)
    {
        for (float before = float.MaxValue; ;)
        {
            yield return Waiters.Seconds(ArrivalCheckSeconds);
            float left = ZonePlayer.OwnCharacter is { } own ? own.Transform.Position.Distance2D(target) : float.MaxValue;
            if (left <= ArrivalDistance || left <= NearPointRadius && MathF.Abs(before - left) < StandingStill || IsPreyInReach(row))
                break;
            before = left;
        }
        OnArriveQuestTargetPos(row);
    }

    static bool IsPreyInReach(QuestData row) => QuestManager.IsHuntQuestType(row) && ZonePlayer.OwnCharacter is { } own
        && own.Transform.Position.Distance2D(row.GetTargetPos()) <= TeleportDistance && NearestTargetOf(row, own) is { } prey
        && own.GetCharacterAi() is var hero && hero.IsTargetInRange(prey.GetCharacterAi(), hero.AttackRange, true);

    void OnArriveQuestTargetPos(QuestData row)
    {
        StopAutoQuest();
        Toast.Say("UI_GuildBattle_MoveComplet", Localization.Get(row.completeDesc));
        if (_huntsOnArrival && ZonePlayer.OwnCharacter is { } own)
            ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, own.Transform.Position);
    }

    /// <summary>Also a lesson that begins in somebody's window.</summary>
    static bool IsTalk(QuestData row) => row.questType is eQuestType.NpcInteraction or eQuestType.ClientQuest;

    static ZoneCharacterControl? NearestTargetOf(QuestData row, ZoneCharacterControl own)
    {
        IEnumerable<ZoneCharacterControl> targets = QuestManager.IsHuntOrCollectQuestType(row, false)
            ? ZoneManager.Instance.FindAllCharacterByHuntOrCollectQuestTypeTarget(row)
            : ZoneManager.Instance.FindAllCharacterByCharId(TargetOf(row));
        return targets.Where(ZoneCharacterControl.IsValidAlive).MinBy(other => other.Transform.Position.Distance2DSqr(own.Transform.Position));
    }

    void OpenCardQuestTeleport(CardHudQuest card, int questId, long price)
    {
        var teleport = cardHudQuestTeleport;
        teleport.SetFrom(this, questId, price);
        teleport.SetUIParent(card.Object, false);
        teleport.SetLocalPosition((card.GetComponent<Widget>()!.Width + teleport.GetComponent<Widget>()!.Width) / 2f, 0, 0);
        teleport.Show();
    }

    void CloseCardQuestTeleport()
    {
        cardHudQuestTeleport.Hide();
        cardHudQuestTeleport.SetUIParent(_questScrollView.Object, false);
    }

    void AddCompass(ZoneCharacterControl? own)
    {
        if (own == null || mCompass != null || ResourceManager.GetAsset<Template>(CompassPath) is not { } template)
            return;
        mCompass = template.Instantiate(own.Object);
        mCompass.SetActive(false);
    }

    void DellCompass()
    {
        HideCompass();
        ResourceManager.SafeDelete(mCompass);
        mCompass = null;
    }

    void ShowCompass(Vector3 target)
    {
        HideCompass();
        coPlayCompass = StartRoutine(PlayCompass(target));
    }

    void HideCompass()
    {
        StopRoutine(coPlayCompass);
        if (mCompass != null)
            mCompass.SetActive(false);
    }

    IEnumerator PlayCompass(Vector3 target)
    {
        while (mCompass != null && ZonePlayer.OwnCharacter is { } own)
        {
            mCompass.SetActive(own.isEnableRender);
            mCompass.Transform.LookAt(target with { Y = own.Transform.Position.Y });
            yield return Waiters.Seconds(CompassSeconds);
        }
    }
}
