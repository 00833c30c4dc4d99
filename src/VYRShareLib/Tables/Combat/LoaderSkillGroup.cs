namespace VYRShareLib;

/// <summary>Holds the skills of player classes and monsters, and how players unlock them.</summary>
[TableRecord]
public partial class LoaderSkillGroup : BaseLoader
{
    const string File = "SkillGroup.json", MonsterTable = "MonsterSkillGroup";

    /// <summary>The first id of a monster's group. Lower ids are groups of player classes.</summary>
    const int FirstMonsterGroup = 20;

    [Index(0)] public virtual Dictionary<int, List<DefaultSkillGroup>>? _monsterSerialized { get; set; }
    [Index(1)] public virtual Dictionary<int, List<DefaultSkillGroup>>? _userSerialized { get; set; }

    [JsonIgnore] public MultiMap<DefaultSkillGroup> _monsterDefaultSkillGroup { get; private set; } = new();

    /// <summary>Rows of each group, ordered by skill, then by level.</summary>
    [JsonIgnore] public MultiMap<DefaultSkillGroup> _userDefaultSkillGroup { get; private set; } = new();

    // Filled when the tables are linked: rows by skill book, skills of monster groups by slot, and ids of class groups by skill.
    [JsonIgnore] public Dictionary<int, DefaultSkillGroup> _skillbookItemDic { get; private set; } = [];
    [JsonIgnore] public Dictionary<int, Dictionary<eSkillSlot, SkillIdentity>> _monsterSkillGroupIdentityDic { get; private set; } = [];
    [JsonIgnore] public Dictionary<int, int> _skillGroupIdDic { get; private set; } = [];

    /// <summary>Reads the skill groups of monsters and player classes. The character table must be read before, because it names the groups of the classes.</summary>
    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/" + File;
        _monsterDefaultSkillGroup = new MultiMap<DefaultSkillGroup>();
        _userDefaultSkillGroup = new MultiMap<DefaultSkillGroup>();
        AddMonsterDefaultSkillGroup(GetDataObjects<DefaultSkillGroup>(file, MonsterTable));
        var playerClasses = DataManager.Instance.loaderCharBaseStat?.GetCharacterStatDataList().Select(row => row.User!);
        foreach (var group in GroupsOf(playerClasses ?? []))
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
            // Here, sPoint is the itemId of the skill book.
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
        _monsterSkillGroupIdentityDic[0] = NewSlots(); // for monsters without skills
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

    /// <summary>Returns the rows of a group. Ids below 20 are groups of player classes, the others of monsters.</summary>
    public List<DefaultSkillGroup>? GetDefaultSkillGroupList(int id) =>
        id < FirstMonsterGroup ? GetUserDefaultSkillGroupList(id) : GetMonsterDefaultSkillGroupList(id);

    public List<DefaultSkillGroup>? GetUserDefaultSkillGroupList(int id) => Find(_userDefaultSkillGroup, id);
    public List<DefaultSkillGroup>? GetMonsterDefaultSkillGroupList(int id) => Find(_monsterDefaultSkillGroup, id);
    [PublicAPI] public List<DefaultSkillGroup>? GetMonsterDefaultSkillGroup(int id) => GetMonsterDefaultSkillGroupList(id);

    static List<DefaultSkillGroup>? Find(MultiMap<DefaultSkillGroup> groups, int id) => groups.ContainsKey(id) ? groups[id] : null;

    /// <summary>Returns the rows of a player class's group. An unknown id adds an empty group.</summary>
    public List<DefaultSkillGroup> GetUserDefaultSkillGroup(int id) => _userDefaultSkillGroup[id];

    /// <summary>Returns the lowest level of a skill.</summary>
    [PublicAPI] public DefaultSkillGroup? GetUserDefaultSkillGroup(int id, int skillId) => GetUserDefaultSkillGroup(id).FindRow(skillId, static (row, skillId) => row.skillId == skillId);

    /// <summary>Returns a skill at <paramref name="skillLevel"/>. Null if a character of <paramref name="level"/> cannot have it yet.</summary>
    public DefaultSkillGroup? GetUserDefaultSkillGroup(int id, int skillId, int skillLevel, int level) =>
        GetUserDefaultSkillGroup(id).FindRow((skillId, skillLevel, level), static (row, key) => IsOpen(row, key.skillId, key.skillLevel, key.level));

    [PublicAPI]
    public DefaultSkillGroup? GainSkillBySP(int id, int skillId, int skillLevel, int level) =>
        GetUserDefaultSkillGroup(id).Find(row => row.skillUnlockType == eSkillUnlockType.SP && IsOpen(row, skillId, skillLevel, level));

    static bool IsOpen(DefaultSkillGroup row, int skillId, int skillLevel, int level) =>
        row.skillId == skillId && row.skillLv == skillLevel && row.requireLv <= level;

    /// <summary>Returns the skills that a character gains automatically between two levels.</summary>
    [PublicAPI]
    public IEnumerable<DefaultSkillGroup> GetSkillByLevelUp(int id, int oldLv, int newLv) => GetUserDefaultSkillGroup(id)
        .Where(row => row.skillUnlockType is (eSkillUnlockType.SkillLevelUp or eSkillUnlockType.LevelUpGain) && row.requireLv > oldLv && row.requireLv <= newLv)
        .OrderBy(row => row.skillLv);

    [PublicAPI] public int GetUserDefaultSkillGroupId(int skillId) => _skillGroupIdDic.GetValueOrDefault(skillId);
    public DefaultSkillGroup? GetSkillGroupByItemId(int itemId) => _skillbookItemDic.GetValueOrDefault(itemId);

    /// <summary>Returns a copy of a monster group's skills by slot.</summary>
    public Dictionary<eSkillSlot, SkillIdentity> GetMonsterSkillIdentity(int id)
    {
        if (_monsterSkillGroupIdentityDic.TryGetValue(id, out var slots))
            return new Dictionary<eSkillSlot, SkillIdentity>(slots, new SkillSlotComparer());
        VYRLog.Warn($"GetMonsterSkillIdentity id is Invalid{id}");
        return NewSlots();
    }

    public static SkillSequence? GetSkillData(int id, short level) => DataManager.Instance.loaderSkillSequence?.GetSkillData(id, level);

    /// <summary>Returns the rows of each skill group, of player classes and monsters, by the text of the group's id.</summary>
    [PublicAPI]
    public Dictionary<string, List<DefaultSkillGroup>> LoadDatasFromJsonForEditor()
    {
        // The rows also have members of other records, which ReadParts ignores.
        var classes = EditorLoader.ReadParts<UserData>("CharacterStat.json", "CharacterStat");
        return GroupsOf(classes).SelectMany(groupId => EditorLoader.ReadRows<DefaultSkillGroup>(File, $"SkillGroup{groupId}"))
            .Concat(EditorLoader.ReadRows<DefaultSkillGroup>(File, MonsterTable))
            .GroupBy(row => $"{row.id}").ToDictionary(group => group.Key, group => group.ToList());
    }
}
