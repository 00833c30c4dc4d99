/*
 * Carries a character's changed values in one record: level, health, speed, guild, skills, status
 * effects and equipment. dirtyFlag holds eDirtyFlag bits, which a reader tests through IsDirty.
 */
namespace VYRShareLib;

/// <summary>The changed values of a character.</summary>
[WireRecord(17)]
public partial class CharacterUpdateEvent
{
    [Wire(1)] public int zId;
    [Wire(2)] public short level;
    [Wire(3)] public short oldlevel;
    [Wire(4)] public int curHP;
    [Wire(5)] public int maxHP;
    [Wire(6)] public float moveSpeed;
    [Wire(7)] public short attackRatePer;
    [Wire(8)] public int dirtyFlag; // eDirtyFlag bits
    [Wire(9)] public int chao;
    [Wire(10)] public bool purple;
    [Wire(11)] public eCharacterState charState;
    [Wire(12)] public int rideId;
    [Wire(13)] public string? guildName;
    [Wire(14)] public int emblemId;
    [Wire(15)] public long guildId;
    [Wire(16)] public long partyId;
    [Wire(17)] public int manorTitle;
    [Wire(18)] public short equipView;
    [Wire(19)] public int awakenCharacterId;
    [Wire(20)] public List<ActionResult> listActionResult = [];
    [Wire(21)] public List<CharStatusEffect> listStatusEffect = [];
    [Wire(22)] public List<CharacterEquip> listCharacterEquip = [];
    /// <summary>
    /// Keys are compared by SkillSlotComparer; a dictionary assigned in its place without that
    /// comparer would use the default one.
    /// </summary>
    [Wire(23)] public Dictionary<eSkillSlot, SkillIdentity> skillIdentity = new(new SkillSlotComparer());

    /// <summary>
    /// True only if all bits of d are set: with dirtyFlag 6, a d of 2 passes, but 3 fails because 6
    /// &amp; 3 is 2. A d of 0 always passes.
    /// </summary>
    public bool IsDirty(eDirtyFlag d) => (dirtyFlag & (int)d) == (int)d;
}
