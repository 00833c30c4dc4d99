namespace VYRShareLib;

/// <summary>A player, monster or NPC in a zone.</summary>
[WireRecord(23)]
public partial class Character
{
    [Wire(1)] public int zId; // id within the zone, by which other messages name the character
    [Wire(2)] public int characterId;
    [Wire(3)] public long charGuId; // permanent id, players only
    [Wire(10)] public eNobleTitleType nobleTitle;
    [Wire(11)] public eCharacterState characterState;
    [Wire(12)] public int currentHP;
    [Wire(13)] public short level;
    [Wire(14)] public byte spawnGroupId;
    public byte allianceId;
    [Wire(15)] public short attackRatePer; // attack speed in percent
    [Wire(16)] public float moveSpeed;
    [Wire(17)] public VYRVector position;
    [Wire(19)] public Dictionary<eSkillSlot, SkillIdentity> skillIdentity = new(new SkillSlotComparer());
    [Wire(20)] public List<CharStatusEffect> statusEffectList = []; // status effects that other players can see
    [Wire(21)] public eObjectActionType objectActionType;
    [Wire(22)] public string? guildName;
    [Wire(23)] public long partyId; // 0 without one
    [Wire(24)] public long guildId; // 0 without one
    [Wire(25)] public ePKOption pkOption;
    [Wire(26)] public int manorIdForTitle;
    [Wire(27)] public int chao; // above 0 marks a player killer
    [Wire(28)] public int emblemId;
    [Wire(29)] public int maxHP;
    [Wire(30)] public string? name;
    [Wire(31)] public byte styleId;
    [Wire(32)] public int weaponMainId;
    [Wire(33)] public int weaponSubId;
    [Wire(35)] public int rideId; // 0 on foot
    [Wire(36)] public byte titleId;
    [Wire(37)] public bool purple; // whether guards attack the character
    [Wire(39)] public short equipView; // eEquipVisibilityFlag bits
    [Wire(40)] public int equipLookId; // the armour or costume that gives the body its look
    [Wire(41)] public byte parentAreaId;
    [Wire(42)] public bool isSimpleInfo; // only the short form was sent
    public short zoneId;
    public short channelId;

    /// <summary>All <see cref="eDirtyFlag"/> bits up to <see cref="eDirtyFlag.RideId"/>.</summary>
    const int FullUpdate = 0x7FFF;

    /// <summary>Resets all values except position and alliance.</summary>
    public void Clear()
    {
        // Resets the members that only the long form has.
        ConvertToSimple();
        zId = 0;
        characterId = 0;
        currentHP = 0;
        spawnGroupId = 0;
        name = "";
        chao = 0;
        purple = false;
        maxHP = 0;
        rideId = 0;
    }

    /// <summary>Reduces the record to the short form, which is enough to show a distant character.</summary>
    public void ConvertToSimple()
    {
        charGuId = 0;
        nobleTitle = eNobleTitleType.None;
        characterState = eCharacterState.None;
        level = 0;
        attackRatePer = 0;
        moveSpeed = 0;
        skillIdentity.Clear();
        statusEffectList.Clear();
        objectActionType = eObjectActionType.None;
        guildName = "";
        partyId = 0;
        guildId = 0;
        pkOption = ePKOption.None;
        manorIdForTitle = 0;
        emblemId = 0;
        styleId = 0;
        weaponMainId = 0;
        weaponSubId = 0;
        titleId = 0;
        equipView = 0;
        equipLookId = 0;
        parentAreaId = 0;
        isSimpleInfo = false; // true only in records that the server sent in the short form
        zoneId = 0;
        channelId = 0;
    }

    /// <summary>Returns the whole record as an update, for a client that sees the character for the first time.</summary>
    public CharacterUpdateEvent ConvertDirtyFlagVariable() => new()
    {
        zId = zId,
        level = level,
        oldlevel = level,
        curHP = currentHP,
        maxHP = maxHP,
        moveSpeed = moveSpeed,
        attackRatePer = attackRatePer,
        dirtyFlag = FullUpdate,
        chao = chao,
        purple = purple,
        charState = characterState,
        rideId = rideId,
        emblemId = emblemId,
        guildId = guildId,
        guildName = guildName,
        partyId = partyId,
        equipView = equipView,
    };
}
