using Engine;
using VYRShareLib;

namespace VYRClient;

// Markers above the monsters and objects that the tracked quests need.
public partial class QuestManager
{
    readonly record struct DistZCCInfo(float dist, ZoneCharacterControl zcc)
    {
        public static readonly Comparison<DistZCCInfo> ComparisonByDist = (first, second) => first.dist.CompareTo(second.dist);
    }

    const int MaxMarksOfAKind = 5;
    const float MarkRefreshSeconds = 1;

    readonly List<Quest> _tempActivedQuestList = [];
    readonly List<DistZCCInfo> _markCandidates = [];
    readonly Dictionary<int, int> _questMarkCountByCharIDDic = [];
    /// <summary>Whether the markers of a quest's targets may have changed since the last frame.</summary>
    bool _isHuntOrCollectQuestDirty;
    /// <summary>Whether a tracked quest needs markers, which are then refreshed each second.</summary>
    bool _isHuntOrCollectUpdate;
    float _timeHuntOrCollectUpdate;

    /// <summary>Whether a quest's goal is to hunt monsters or to collect items.</summary>
    /// <param name="ignoreCollect">true to exclude quests whose items come from objects instead of monsters, false to include them</param>
    public static bool IsHuntOrCollectQuestType(QuestData row, bool ignoreCollect)
    {
        if (row.questType is eQuestType.Hunt or eQuestType.HuntSpecificRace or eQuestType.HuntByMobGrade)
            return true;
        if (row.questType != eQuestType.GetQuestItem)
            return false;
        return !ignoreCollect || !IsCollectQuestType(row);
    }

    public static bool IsHuntQuestType(QuestData row) => IsHuntOrCollectQuestType(row, ignoreCollect: true);

    public static bool IsCollectQuestType(QuestData row) =>
        row.questType == eQuestType.GetQuestItem && DataManager.Instance.GetCharacterStatData(row.dropCompleteId)?.Npc?.npcType == eNPCType.QuestCollectable;

    public static bool IsWantedQuestType(QuestData row) => row is { questCategory: eQuestCategory.Zone, questType: eQuestType.Hunt or eQuestType.HuntSpecificRace };

    public static bool IsHuntOrCollectQuestTarget(QuestData row, ZoneCharacterControl zcc) => zcc.GetCharacterAi() is { } rules && row.questType switch
    {
        eQuestType.Hunt => rules.charId == row.completeId,
        eQuestType.HuntSpecificRace => (int?)rules.GetCharacterStatData()?.Base?.species == row.completeId,
        eQuestType.HuntByMobGrade => rules.IsMonster() && (row.completeId == Quest.AnyTarget || rules.GetMobGrade() == row.completeId),
        eQuestType.GetQuestItem => rules.charId == row.dropCompleteId,
        _ => false,
    };

    /// <summary>Appends the tracked quests that are not completed, in the order of their cards on the HUD.</summary>
    /// <param name="eventQuestHideCardCheck">true to leave out event quests that have no card, false to include them</param>
    public static void FindQuestWidgetShowingQuestList(List<Quest> quests, bool eventQuestHideCardCheck)
    {
        var manager = Instance;
        if (DataManager.Instance.GetZoneSettingData(SceneLoader.Instance.enterZoneId)?.IsInstanceDungeon() == true)
        {
            manager.AddQuestsFromCategory(eQuestCategory.Instance, isCompleted: false, quests, filter: null);
            return;
        }
        manager.AddQuestsFromCategory(eQuestCategory.Epic, isCompleted: false, quests, filter: null);
        manager.AddQuestsFromCategory(eQuestCategory.Zone, isCompleted: false, quests, _filterForQuestRunning);
        manager.AddQuestsFromCategory(eQuestCategory.ZoneGuide, isCompleted: false, quests, _filterForQuestRunning);
        manager.AddQuestsFromCategory(eQuestCategory.Event, isCompleted: false, quests, eventQuestHideCardCheck ? _filterForEventQuestHideCard : null);
    }

    /// <summary>Adds or removes the markers above the monsters and objects that a quest needs.</summary>
    public void TrySetHuntOrCollectQuestCharacter(QuestData row, bool active)
    {
        if (!IsHuntOrCollectQuestType(row, ignoreCollect: false) || !ZoneManager.IsInstall)
            return;
        _isHuntOrCollectQuestDirty = true;
        SetMarks(row, active);
        if (active)
            return;
        // Restores the markers of the other tracked quests, because quests can share targets.
        foreach (var other in TrackedQuests())
        {
            if (other.questId != row.questId && GetSubcribeQuest(other.questId) is not null)
                SetMarks(other.questData, active: true);
        }
    }

    static void SetMarks(QuestData row, bool active)
    {
        foreach (var target in ZoneManager.Instance.FindAllCharacterByHuntOrCollectQuestTypeTarget(row))
        {
            if (target.GetZoneCharacterBehavior() is { } behavior)
                behavior.SetQuestCharacter(row.questId, active);
        }
    }

    List<Quest> TrackedQuests()
    {
        _tempActivedQuestList.Clear();
        FindQuestWidgetShowingQuestList(_tempActivedQuestList, eventQuestHideCardCheck: false);
        return _tempActivedQuestList;
    }

    /// <summary>Marks a new character if a tracked quest needs it.</summary>
    void OnCreateUnit(int zid, int charId)
    {
        if (ZoneManager.Instance.FindCharacterByZid(zid) is not { } unit)
            return;
        foreach (var quest in TrackedQuests())
        {
            if (!IsHuntOrCollectQuestTarget(quest.questData, unit))
                continue;
            // Marks all targets of the quest, including the new character.
            TrySetHuntOrCollectQuestCharacter(quest.questData, active: true);
            return;
        }
    }

    /// <summary>Refreshes the markers above quest targets each second, while a tracked quest needs them.</summary>
    void UpdateCheckHuntOrCollectQuestUpdate()
    {
        if (!ZoneManager.IsInstall)
            return;
        if (_isHuntOrCollectQuestDirty)
        {
            // Starts the timer only if it is not running, because restarts could delay the refresh forever.
            if (!_isHuntOrCollectUpdate)
                _timeHuntOrCollectUpdate = Clock.Time;
            _isHuntOrCollectQuestDirty = false;
            var needsMarkers = TrackedQuests().Exists(static quest => IsHuntOrCollectQuestType(quest.questData, ignoreCollect: false));
            _isHuntOrCollectUpdate = needsMarkers;
        }
        var secondsSinceRefresh = Clock.Time - _timeHuntOrCollectUpdate;
        if (!_isHuntOrCollectUpdate || secondsSinceRefresh <= MarkRefreshSeconds)
            return;
        _timeHuntOrCollectUpdate = Clock.Time;
        UpdateQuestMarker(ZoneManager.Instance.ZCCList);
    }

    /// <summary>Shows markers above the nearest visible quest targets, up to <see cref="MaxMarksOfAKind"/> of each kind.</summary>
    void UpdateQuestMarker(List<ZoneCharacterControl> characters)
    {
        if (_pcZCCRef.Get() is not { } own || !ZoneCameraMain.IsInstall)
            return;
        _markCandidates.Clear();
        _questMarkCountByCharIDDic.Clear();
        foreach (var zcc in characters)
        {
            if (IsQuestTarget(zcc))
                _markCandidates.Add(new(own.Transform.Position.Distance2D(zcc.Transform.Position), zcc));
        }
        _markCandidates.Sort(DistZCCInfo.ComparisonByDist);
        foreach (var (_, zcc) in _markCandidates)
        {
            var kind = zcc.GetCharacterAi().charId;
            var count = _questMarkCountByCharIDDic.GetValueOrDefault(kind);
            var isShown = count < MaxMarksOfAKind && ZoneCameraMain.Instance.IsInViewPost(zcc.Transform.Position);
            _questMarkCountByCharIDDic[kind] = isShown ? count + 1 : count;
            (BehaviorOf(zcc) as ZoneCharacterBehavior_QuestCollectable)?.UpdateQuestMarkIndicatorByDistance(isShown);
            (BehaviorOf(zcc) as ZoneCharacterBehavior_Quest)?.UpdateQuestMarkIndicatorByDistance(isShown);
        }
    }

    static bool IsQuestTarget(ZoneCharacterControl zcc) => BehaviorOf(zcc) switch
    {
        ZoneCharacterBehavior_QuestCollectable collectable => collectable.IsShowableQuestMark(),
        ZoneCharacterBehavior_Quest { questData: not null } => zcc.GetCharacterAi().IsMonster(),
        _ => false,
    };

    static object? BehaviorOf(ZoneCharacterControl zcc) => zcc.GetZoneCharacterBehavior() is { } behavior ? behavior.GetBehavior() : null;
}
