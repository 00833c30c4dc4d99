/*
 * Reads and writes the fields of character, and keeps the copies of some of them in
 * simpleCharacter equal. The setters for state, HP, ride and purple ignore an unchanged value,
 * store a new one and then pass a dirty flag to HandleCharacterStat, which calls
 * characterStatHandler. The other setters only store, so their callers have to report a change
 * themselves if it matters. Changed stats are turned into flags by AddDirty.
 */
namespace VYRShareLib;

// Access to the character's record. Some setters call characterStatHandler if they change a value that others see.
public partial class CharacterAi
{
    /// <summary>
    /// Both records must carry the same id, so set it here and not on character alone.
    /// </summary>
    public int zId
    {
        get => character.zId;
        set => character.zId = simpleCharacter.zId = value;
    }

    public long charGuId
    {
        get => character.charGuId;
        set => character.charGuId = simpleCharacter.charGuId = value;
    }

    public short level => character.level;
    public byte styleId => character.styleId;
    public int charId => character.characterId;
    public byte allianceId => character.allianceId;
    public long partyId => character.partyId;
    public long guildId => character.guildId;
    public int emblemId => character.emblemId;
    /// <summary>
    /// Without a guild the result is null, even if a name is still stored.
    /// </summary>
    public string? guildName => character.guildId < 1 ? null : character.guildName;
    public byte parentAreaId => character.parentAreaId;
    public eObjectActionType objectActionType => character.objectActionType;
    public int weaponMainId => character.weaponMainId;
    public int weaponSubId => character.weaponSubId;
    public int equipLookId => character.equipLookId;
    public short equipView => character.equipView;
    public eNobleTitleType nobleTitle => character.nobleTitle;

    public string? GetName() => character.name;
    public eCharacterState GetCharacterState() => character.characterState;
    public int GetMaxHP() => character.maxHP;
    public int GetCurrentHP() => character.currentHP;
    public float GetMoveSpeed() => character.moveSpeed;
    public short GetAttackRatePer() => character.attackRatePer;
    public bool GetPurple() => character.purple;
    public bool IsPurple() => character.purple;
    public int GetChao() => character.chao;
    public bool IsChao() => character.chao > 0;
    public bool IsDead() => (character.characterState & eCharacterState.Dead) != 0;
    public bool IsAlive() => (character.characterState & eCharacterState.Alive) != 0;
    /// <summary>
    /// Compares the whole value, while IsDead and IsAlive test a single bit. Battle combined with
    /// another flag therefore gives false.
    /// </summary>
    public bool IsBattle() => character.characterState == eCharacterState.Battle;
    /// <summary>
    /// One common bit is enough: flag 6 matches a view of 2. A flag of 0 never matches.
    /// </summary>
    public bool IsVisiblity(short flag) => (flag & character.equipView) != 0;

    /// <summary>
    /// This setter and the next three write to simpleCharacter as well.
    /// </summary>
    public void SetName(string? name) => character.name = simpleCharacter.name = name;
    public void SetLevel(short level) => character.level = simpleCharacter.level = level;
    public void SetMoveSpeed(float speed) => character.moveSpeed = simpleCharacter.moveSpeed = speed;
    public void SetGuildId(long id) => character.guildId = simpleCharacter.guildId = id;
    /// <summary>
    /// From here to SetEquipLookId the setters write to character only.
    /// </summary>
    public void SetStyleId(byte id) => character.styleId = id;
    public void SetAllianceId(byte id) => character.allianceId = id;
    public void SetPartyId(long id) => character.partyId = id;
    public void SetGuildName(string? name) => character.guildName = name;
    public void SetGuildEmblemId(int id) => character.emblemId = id;
    public void SetPKOption(ePKOption option) => character.pkOption = option;
    public void SetChao(int chao) => character.chao = chao;
    /// <summary>
    /// Differs from SetRideId only in the case of its last letter. This one neither updates
    /// simpleCharacter nor calls the handler.
    /// </summary>
    public void SetRideID(int id) => character.rideId = id;
    public void SetEquipView(short view) => character.equipView = view;
    [PublicAPI] public void SetEquipLookId(int id) => character.equipLookId = id;

    public void SetCharacterState(eCharacterState state)
    {
        // Compares with character alone; an equal state leaves simpleCharacter untouched as well.
        if (character.characterState == state)
            return;
        // Stored before the report, so the handler reads the new state.
        character.characterState = simpleCharacter.characterState = state;
        HandleCharacterStat(eDirtyFlag.State); // reports the change
    }

    /// <summary>
    /// Stores hp as given, without a range check. RecoverHPRate limits its sum first: with 950 of
    /// 1000 HP and a rate of 10 it passes 1000, and with a negative HP it counts from 0.
    /// </summary>
    public void SetCurrentHP(int hp)
    {
        if (character.currentHP == hp)
            return;
        character.currentHP = simpleCharacter.currentHP = hp;
        HandleCharacterStat(eDirtyFlag.HP); // reports the change
    }

    public void SetRideId(int rideId)
    {
        if (character.rideId == rideId)
            return;
        character.rideId = simpleCharacter.rideId = rideId;
        HandleCharacterStat(eDirtyFlag.RideId); // reports the change
    }

    /// <summary>Marks the character as a target for guards, or removes the mark.</summary>
    public void SetPurple(bool v)
    {
        if (character.purple == v)
            return;
        // This flag is kept in character only, but a change is still reported.
        character.purple = v;
        HandleCharacterStat(eDirtyFlag.Purple);
    }

    /// <summary>Sets the visible item of a slot. A two-handed weapon removes the weapon in the other hand.</summary>
    public void SetEquipSlot(eEquipSlot slot, int itemId)
    {
        // Slots that are not listed are ignored. Nothing is reported from here.
        switch (slot)
        {
            case eEquipSlot.WeaponMain:
                character.weaponMainId = itemId;
                break;
            case eEquipSlot.WeaponSub:
                character.weaponSubId = itemId;
                break;
            case eEquipSlot.WeaponTwo:
                character.weaponMainId = itemId;
                // Only putting on a two-handed weapon empties the other hand. With an itemId of 0
                // the main weapon goes and weaponSubId stays.
                if (itemId != 0)
                    character.weaponSubId = 0;
                break;
            // Both slots share one field, so the one set last is the one shown.
            case eEquipSlot.Armor or eEquipSlot.Costume:
                character.equipLookId = itemId;
                break;
        }
    }

    /// <param name="rate">Per cent of the maximum HP.</param>
    public void RecoverHPRate(int rate) =>
        SetCurrentHP((int)Math.Min(character.maxHP, Math.Max(character.currentHP, 0) + (long)rate * character.maxHP / 100));

    /// <summary>
    /// Without a handler the change is dropped and not kept for later.
    /// </summary>
    public void HandleCharacterStat(eDirtyFlag dirty)
    {
        if (dirty != eDirtyFlag.None)
            characterStatHandler?.Invoke(dirty);
    }

    /// <summary>
    /// Reports one changed stat, which can set more than one flag.
    /// </summary>
    public void HandleCharacterStat(eStat s) => HandleCharacterStat(AddDirty(eDirtyFlag.None, s));

    eDirtyFlag AddDirty(eDirtyFlag dirty, eStat stat)
    {
        dirty = dirty.SetDirty(stat);
        // The stat named by HPStat also affects the maximum HP, so its change carries the MaxHP
        // flag in addition. If characterStatData or Constant is null, the comparison is false and
        // the flag is left out. The check for None keeps an HPStat of None from matching.
        var changesMaxHP = stat != eStat.None && stat == characterStatData?.Constant?.HPStat;
        return changesMaxHP ? dirty | eDirtyFlag.MaxHP : dirty;
    }
}
