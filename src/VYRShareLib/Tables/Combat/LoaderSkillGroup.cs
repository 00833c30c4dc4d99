namespace VYRShareLib;

/// <summary>Which skills the player classes and the kinds of monsters have, and how players come by them.</summary>
[TableRecord]
public partial class LoaderSkillGroup : BaseLoader
{
    const string File = "SkillGroup.json", MonsterTable = "MonsterSkillGroup";

    /// <summary>Groups from this id on belong to monsters.</summary>
    const int FirstMonsterGroup = 20;

    [Index(0)] public virtual Dictionary<int, List<DefaultSkillGroup>>? _monsterSerialized { get; set; }
    [Index(1)] public virtual Dictionary<int, List<DefaultSkillGroup>>? _userSerialized { get; set; }

    [JsonIgnore] public MultiMap<DefaultSkillGroup> _monsterDefaultSkillGroup { get; private set; } = new();

    /// <summary>By skill, then by level.</summary>
    [JsonIgnore] public MultiMap<DefaultSkillGroup> _userDefaultSkillGroup { get; private set; } = new();

    // Made when the tables are linked: the row that a skill book teaches, a monster group's skills by slot, the class group of a skill.
    [JsonIgnore] public Dictionary<int, DefaultSkillGroup> _skillbookItemDic { get; private set; } = [];
    [JsonIgnore] public Dictionary<int, Dictionary<eSkillSlot, SkillIdentity>> _monsterSkillGroupIdentityDic { get; private set; } = [];
    [JsonIgnore] public Dictionary<int, int> _skillGroupIdDic { get; private set; } = [];

    /// <summary>The character table comes first: its classes name the groups to read.</summary>
    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/" + File;
        _monsterDefaultSkillGroup = new MultiMap<DefaultSkillGroup>();
        _userDefaultSkillGroup = new MultiMap<DefaultSkillGroup>();
        AddMonsterDefaultSkillGroup(GetDataObjects<DefaultSkillGroup>(file, MonsterTable));
        foreach (var group in GroupsOf(DataManager.Instance.loaderCharBaseStat?.GetCharacterStatDataList().Select(row => row.User!) ?? []))
            AddUserDefaultSkillGroup(GetDataObjects<DefaultSkillGroup>(file, $"SkillGroup{group}"));
    }

    static IEnumerable<int> GroupsOf(IEnumerable<UserData> classes) =>
        classes.SelectMany(user => new int[] { user.useSkillGroupId, user.useSkillGroupIdEx }).Where(group => group > 0).Distinct();

    public void AddMonsterDefaultSkillGroup(DefaultSkillGroup[] rows)
    {
        foreach (var row in rows)
            _monsterDefaultSkillGroup.Add(row.id, row);
    }

    public void AddUserDefaultSkillGroup(DefaultSkillGroup[] rows)
    {
        foreach (var row in rows.OrderBy(row => row.skillId).ThenBy(row => row.skillLv))
            _userDefaultSkillGroup.Add(row.id, row);
    }

    public override void OnMultiMapSerialize()
    {
        _monsterSerialized = _monsterDefaultSkillGroup.GetMapDict();
        _userSerialized = _userDefaultSkillGroup.GetMapDict();
    }

    public override void OnMultiMapDeserialize()
    {
        _monsterDefaultSkillGroup = ConvertToMultiMap(_monsterSerialized);
        _userDefaultSkillGroup = ConvertToMultiMap(_userSerialized);
        _monsterSerialized = null;
        _userSerialized = null;
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        _skillbookItemDic = [];
        _skillGroupIdDic = [];
        foreach (var row in _userDefaultSkillGroup.Values.SelectMany(rows => rows))
        {
            _skillGroupIdDic[row.skillId] = row.id;
            if (row.skillUnlockType != eSkillUnlockType.Item)
                continue;
            if (!_skillbookItemDic.TryAdd(row.sPoint, row))
                AddErrorMessage(File, $"Duplication itemId : {row.sPoint}");
        }

        _monsterSkillGroupIdentityDic = [];
        foreach (var row in _monsterDefaultSkillGroup.Values.SelectMany(rows => rows))
        {
            if (GetSkillData(row.skillId, row.skillLv) is not { } skill)
                continue;
            if (!_monsterSkillGroupIdentityDic.TryGetValue(row.id, out var slots))
            {
                slots = NewSlots();
                _monsterSkillGroupIdentityDic.Add(row.id, slots);
            }
            if (!slots.TryAdd(skill.skillSlot, new SkillIdentity { skillId = row.skillId, skillLevel = row.skillLv }))
                AddErrorMessage(File, $"Duplication skillSlot  skillGroupId : {row.id}");
        }
        _monsterSkillGroupIdentityDic[0] = NewSlots();
    }

    static Dictionary<eSkillSlot, SkillIdentity> NewSlots() => new(new SkillSlotComparer());

    public override void Check()
    {
        foreach (var row in _monsterDefaultSkillGroup.Values.Concat(_userDefaultSkillGroup.Values).SelectMany(rows => rows))
        {
            if (GetSkillData(row.skillId, row.skillLv) == null)
                AddErrorMessage(File, $"SkillGroup.json id ({row.id}): Can not find SkillSequence. skillId:{row.skillId}, lv:{row.skillLv}");
        }
    }

    /// <summary>The rows of a class group below 20, of a monster group from there on.</summary>
    public List<DefaultSkillGroup>? GetDefaultSkillGroupList(int id) =>
        id < FirstMonsterGroup ? GetUserDefaultSkillGroupList(id) : GetMonsterDefaultSkillGroupList(id);

    public List<DefaultSkillGroup>? GetUserDefaultSkillGroupList(int id) => Find(_userDefaultSkillGroup, id);
    public List<DefaultSkillGroup>? GetMonsterDefaultSkillGroupList(int id) => Find(_monsterDefaultSkillGroup, id);
    public List<DefaultSkillGroup>? GetMonsterDefaultSkillGroup(int id) => GetMonsterDefaultSkillGroupList(id);

    static List<DefaultSkillGroup>? Find(MultiMap<DefaultSkillGroup> groups, int id) => groups.ContainsKey(id) ? groups[id] : null;

    /// <summary>An unknown group gets an empty list: whether it exists is told by its rows.</summary>
    public List<DefaultSkillGroup> GetUserDefaultSkillGroup(int id) => _userDefaultSkillGroup[id];

    /// <summary>The skill at its lowest level.</summary>
    public DefaultSkillGroup? GetUserDefaultSkillGroup(int id, int skillId) => GetUserDefaultSkillGroup(id).FindRow(skillId, static (row, skillId) => row.skillId == skillId);

    /// <summary>The skill at that level, when a character of the second level can have it.</summary>
    public DefaultSkillGroup? GetUserDefaultSkillGroup(int id, int skillId, int skillLevel, int level) =>
        GetUserDefaultSkillGroup(id).FindRow((skillId, skillLevel, level), static (row, key) => IsOpen(row, key.skillId, key.skillLevel, key.level));

    public DefaultSkillGroup? GainSkillBySP(int id, int skillId, int skillLevel, int level) =>
        GetUserDefaultSkillGroup(id).Find(row => row.skillUnlockType == eSkillUnlockType.SP && IsOpen(row, skillId, skillLevel, level));

    static bool IsOpen(DefaultSkillGroup row, int skillId, int skillLevel, int level) =>
        row.skillId == skillId && row.skillLv == skillLevel && row.requireLv <= level;

    /// <summary>What a character gains by itself on its way from one level to another.</summary>
    public IEnumerable<DefaultSkillGroup> GetSkillByLevelUp(int id, int oldLv, int newLv) => GetUserDefaultSkillGroup(id)
        .Where(row => row.skillUnlockType is eSkillUnlockType.SkillLevelUp or eSkillUnlockType.LevelUpGain && row.requireLv > oldLv && row.requireLv <= newLv)
        .OrderBy(row => row.skillLv);

    public int GetUserDefaultSkillGroupId(int skillId) => _skillGroupIdDic.GetValueOrDefault(skillId);
    public DefaultSkillGroup? GetSkillGroupByItemId(int itemId) => _skillbookItemDic.GetValueOrDefault(itemId);

    /// <summary>A copy of the monster group's skills by slot.</summary>
    public Dictionary<eSkillSlot, SkillIdentity> GetMonsterSkillIdentity(int id)
    {
        if (_monsterSkillGroupIdentityDic.TryGetValue(id, out var slots))
            return new Dictionary<eSkillSlot, SkillIdentity>(slots, new SkillSlotComparer());
        VYRLog.Warn($"GetMonsterSkillIdentity id is Invalid{id}");
        return NewSlots();
    }

    public static SkillSequence? GetSkillData(int id, short level) => DataManager.Instance.loaderSkillSequence?.GetSkillData(id, level);

    /// <summary>The rows of every group by the text of its id.</summary>
    public Dictionary<string, List<DefaultSkillGroup>> LoadDatasFromJsonForEditor()
    {
        // The classes stand in rows with members of other records too.
        var classes = EditorLoader.ReadParts<UserData>("CharacterStat.json", "CharacterStat");
        return GroupsOf(classes).SelectMany(group => EditorLoader.ReadRows<DefaultSkillGroup>(File, $"SkillGroup{group}"))
            .Concat(EditorLoader.ReadRows<DefaultSkillGroup>(File, MonsterTable))
            .GroupBy(row => $"{row.id}").ToDictionary(group => group.Key, group => group.ToList());
    }
}
