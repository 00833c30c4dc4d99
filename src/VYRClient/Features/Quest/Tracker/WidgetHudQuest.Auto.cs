using System.Collections;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Walks to a quest's target after a tap on its card.
public partial class WidgetHudQuest
{
    const string CompassPath = "Effect/ETC/quest_compass";
    const float TeleportDistance = 10, ArrivalDistance = 1, ArrivalCheckSeconds = 0.5f, CompassSeconds = 0.1f, NearPointRadius = 5, StandingStill = 0.2f, LookSeconds = 1;

    SceneObject? mCompass;
    /// <summary>The tapped quest card, even if the character cannot walk to its target.</summary>
    CardHudQuest? _autoPlayQuestCard;
    Coroutine? _coUpdateAutoQuest, coPlayCompass;
    /// <summary>Whether the tutorial blocks the automatic walk at the next tap on a quest card.</summary>
    bool _instantBlockAutoPlay;
    /// <summary>Whether the character is preparing for a quest card's teleport. Cards ignore taps meanwhile.</summary>
    bool _isOnReadyTeleport;

    public CardHudQuestTeleport cardHudQuestTeleport { get; private set; } = null!;
    public bool IsLockQuestCard => _isOnReadyTeleport;

    public bool IsAutoQuest() => _autoPlayQuestCard != null && _autoPlayQuestCard.IsAutoActive;
    public CardHudQuestTeleport? GetActiveTeleportCard() => cardHudQuestTeleport.Object.ActiveInHierarchy ? cardHudQuestTeleport : null;
    public void OnReadyTeleport() => _isOnReadyTeleport = true;
    public void OnEndReadyTeleport() => _isOnReadyTeleport = false;
    public void OnCardTeleportBtn() => CloseCardQuestTeleport();

    /// <summary>Whether a quest's target is in another zone, or far enough away for a teleport.</summary>
    public static bool IsPossibleQuestTeleportDistance(QuestData row) => ZonePlayer.OwnCharacter is { } own
        && (!row.IsQuestZone(SceneLoader.Instance.enterZoneId) || own.Transform.Position.Distance2DSqr(row.GetTargetPos()) > TeleportDistance * TeleportDistance);

    /// <summary>Highlights the auto play button or the quest's character. For a character, first stops the player.</summary>
    /// <param name="onTarget">runs with the highlighted button or character</param>
    public static void OnSelectQuestCardInnerTeleportPossibleDistance(QuestData row, Action<SceneObject>? onTarget)
    {
        var characterId = TargetOf(row);
        if (QuestManager.IsHuntQuestType(row))
            PointAtAutoPlay(onTarget);
        else if (characterId != 0)
            PointAtCharacter(characterId, onTarget);
        else
            return;
        Toast.Say("UI_GuildBattle_QuestMap", Localization.Get(row.completeDesc));
    }

    /// <summary>Returns the character id of a quest step's NPC or object, or 0.</summary>
    public static int TargetOf(QuestData row)
    {
        if (row.questType == eQuestType.NpcInteraction)
            return row.completeId;
        return QuestManager.IsCollectQuestType(row) ? row.dropCompleteId : 0;
    }

    public void Auto(CardHudQuest card)
    {
        ZonePlayer.Instance.OnManualStartQuest();
        StartAutoQuest(card);
    }

    public void UnAuto(CardHudQuest card)
    {
        if (card.IsAutoActive)
            StopAutoQuest(card);
    }

    public void StopAutoQuest()
    {
        if (_autoPlayQuestCard != null)
            StopAutoQuest(_autoPlayQuestCard);
    }

    public void StopAutoQuest(CardHudQuest? card)
    {
        // Unsubscribes first, because HaltPlayer raises onAutoPlay, which would call this method again.
        EventManager.Trigger.GetAutoPlayTrigger().onAutoPlay -= OnAutoPlay;
        _autoPlayQuestCard = null;
        HaltPlayer();
        HideCompass();
        StopCoroutine(_coUpdateAutoQuest);
        if (card != null)
            card.SetAutoActive(active: false, force: false);
        CloseCardQuestTeleport();
    }

    /// <summary>Whether the player can teleport to the area. In instances, only the tutorial allows it.</summary>
    static bool HasTeleport(AreaTriggerData area)
    {
        if (!area.isTeleport)
            return false;
        var zone = DataManager.Instance.GetZoneSettingData(area.zoneId);
        return zone is null || zone.isTutorial || !zone.IsInstanceDungeon();
    }

    static void HaltPlayer()
    {
        ZonePlayer.Instance.ClearAutoPlay(clearPause: false);
        ZonePlayer.Instance.MoveStop(bSendPacket: true);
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
        ZoneCameraMain.Instance.SetLookTarget(target.Transform, LookSeconds, checkViewPort: false);
        onTarget?.Invoke(target.Object);
    }

    static ZoneCharacterControl? GetNearestCharacterForInteraction(int characterId)
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return null;
        return ZoneManager.Instance.FindAllCharacterByCharId(characterId).Where(ZoneCharacterControl.IsValidAlive)
            .MinBy(other => other.Transform.Position.Distance2DSqr(own.Transform.Position));
    }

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
        if (type == eAutoPlayType.None)
            StopAutoQuest();
    }

    void OnPlayerTransitCommand(PlayerCommand command)
    {
        if (!command.IsAutoCommand())
            StopAutoQuest();
    }

    void StartAutoQuest(CardHudQuest card)
    {
        // Ends the previous walk, and stops listening to onAutoPlay.
        StopAutoQuest(_autoPlayQuestCard);
        HideAllTouchHereEffect();
        _timerForShowAllTouchHereEffect = Stopped;
        _autoPlayQuestCard = card;
        var row = card.curQuest!.questData;
        var isWalking = StartAutoPlay(row);
        if (isWalking)
        {
            card.SetAutoActive(active: true, force: false);
            ShowCompass(row.GetTargetPos());
            EventManager.Trigger.GetAutoPlayTrigger().onAutoPlay += OnAutoPlay;
        }
        OfferTeleport(card, row);
    }

    /// <summary>Offers a teleport to a distant target, or shows in which other zone the target is.</summary>
    void OfferTeleport(CardHudQuest card, QuestData row)
    {
        if (!IsPossibleQuestTeleportDistance(row) || row.areaData is not { } area)
            return;
        if (HasTeleport(area))
            OpenCardQuestTeleport(card, row.questId, area.cost);
        else if (area.zoneId != SceneLoader.Instance.enterZoneId)
            Toast.Say("Quest_OtherLand", Localization.Get(ZoneUtil.GetZoneNameKey(area.zoneId)));
    }

    /// <summary>Starts the walk to a quest's target. False if the quest has no target in this zone.</summary>
    bool StartAutoPlay(QuestData row)
    {
        if (row.areaData is not { } area)
        {
            Toast.Say("UIQuestErrorNoAreaData4");
            return false;
        }
        if (area.zoneId != SceneLoader.Instance.enterZoneId || ZonePlayer.OwnCharacter is not { } own)
            return false;
        var target = FindDestination(area, row.GetTargetPos(), own);
        // Skips the walk if the tutorial has blocked it. The quest card still shows a walk.
        if (!_instantBlockAutoPlay)
            ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.QuestMove, target);
        _instantBlockAutoPlay = false;
        _coUpdateAutoQuest = StartCoroutine(CoUpdateAutoQuest(row, target));
        return true;
    }

    /// <summary>Returns a random navmesh point near the target, or the target itself.</summary>
    static Vector3 FindDestination(AreaTriggerData area, Vector3 target, ZoneCharacterControl own)
    {
        if (area.teleportRadius == 0 || PathFindManager.Instance.GetNavMesh(area.zoneId) is not { } navmesh)
            return target;
        var isFound = navmesh.GetRandomPositionInRadius(target, out var near,
            area.teleportMinRadius, area.teleportRadius, own.GetLocomotion().authBitBundle, NearPointRadius);
        // Rejects a point outside the radius, which can be found if the target is inside a wall.
        var isNearTarget = isFound && near.clampedPosition.Distance2D(target) <= area.teleportRadius;
        return isNearTarget ? near.clampedPosition : target;
    }

    /// <summary>Ends the walk when the player reaches the target, stops near it, or is next to a character that covers it.</summary>
    IEnumerator CoUpdateAutoQuest(QuestData row, Vector3 target)
    {
        var previousDistance = float.MaxValue;
        while (true)
        {
            yield return Waiters.Seconds(ArrivalCheckSeconds);
            var distance = float.MaxValue; // stays unknown while auto play pauses
            if (ZonePlayer.OwnCharacter is { } own && !ZonePlayer.Instance.IsPauseAutoPlay())
                distance = own.Transform.Position.Distance2D(target);
            var hasStopped = distance <= NearPointRadius && MathF.Abs(previousDistance - distance) < StandingStill;
            if (distance <= ArrivalDistance || hasStopped || IsBesideCharacterOn(target))
                break;
            previousDistance = distance;
        }
        OnArriveQuestTargetPos(row);
    }

    /// <summary>Whether the player is next to a character that covers the goal, such as a large dragon.</summary>
    static bool IsBesideCharacterOn(Vector3 goal)
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return false;
        return ZoneManager.Instance.ZCCList.Exists(other =>
            other != own && CoversGoal(other) && other.GetCharacterAi().Distance(own.GetCharacterAi()) <= ArrivalDistance);

        bool CoversGoal(ZoneCharacterControl other) =>
            other.GetLocomotion() is { isCollider: true } legs && legs.Position.Distance2D(goal) < legs.colSize + own.GetLocomotion().arrivalDist;
    }

    void OnArriveQuestTargetPos(QuestData row)
    {
        StopAutoQuest();
        Toast.Say("UI_GuildBattle_MoveComplet", Localization.Get(row.completeDesc));
    }

    void OpenCardQuestTeleport(CardHudQuest card, int questId, long price)
    {
        var teleport = cardHudQuestTeleport;
        teleport.SetFrom(this, questId, price);
        teleport.SetUIParent(card.Object, setAnchor: false);
        teleport.SetLocalPosition((card.GetComponent<Widget>()!.Width + teleport.GetComponent<Widget>()!.Width) / 2f, 0, 0);
        teleport.Show();
    }

    void CloseCardQuestTeleport()
    {
        cardHudQuestTeleport.Hide();
        cardHudQuestTeleport.SetUIParent(_questScrollView.Object, setAnchor: false);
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
        coPlayCompass = StartCoroutine(PlayCompass(target));
    }

    void HideCompass()
    {
        StopCoroutine(coPlayCompass);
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
