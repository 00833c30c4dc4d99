/*
 * Holds the effect ids of one model and copies those of animations into an array indexed by
 * trigger. InitModelEffectData must run before the lookups, which give 0 until then; LoaderModel
 * calls it while linking characters and pets. The array is a copy, so a later change to a property
 * shows in the lookups only after another call. The run effect is kept in a field beside the array
 * and has its own getter.
 */
namespace VYRShareLib;

/// <summary>The effects that a model's animations play; 0 plays nothing.</summary>
[TableRecord]
public partial class ModelEffectData
{
    /// <summary>
    /// The trigger stored at index 0. It is subtracted from each trigger to get its index, so Set
    /// works only for triggers from Dead to Spawn and throws for others.
    /// </summary>
    const eAniTrigger First = eAniTrigger.Dead;

    [Index(0)] public virtual int modelId { get; set; }
    [Index(1), RefersTo("EffectData.id")] public virtual int always { get; set; } // always, appear and disappear are for mounts
    [Index(2), RefersTo("EffectData.id")] public virtual int appear { get; set; }
    [Index(3), RefersTo("EffectData.id")] public virtual int disappear { get; set; }
    [Index(4), RefersTo("EffectData.id")] public virtual int run { get; set; }
    [Index(5), RefersTo("EffectData.id")] public virtual int wait { get; set; }
    [Index(6), RefersTo("EffectData.id")] public virtual int waitBattle { get; set; }
    [Index(7), RefersTo("EffectData.id")] public virtual int walk { get; set; }
    [Index(8), RefersTo("EffectData.id")] public virtual int jump { get; set; }
    [Index(9), RefersTo("EffectData.id")] public virtual int dead { get; set; }
    [Index(10), RefersTo("EffectData.id")] public virtual int groggy { get; set; }
    [Index(11), RefersTo("EffectData.id")] public virtual int hit { get; set; }
    [Index(12), RefersTo("EffectData.id")] public virtual int knockBack { get; set; }
    [Index(13), RefersTo("EffectData.id")] public virtual int knockDown { get; set; }
    [Index(14), RefersTo("EffectData.id")] public virtual int standUp { get; set; }
    [Index(15), RefersTo("EffectData.id")] public virtual int spawn { get; set; }
    [Index(16), RefersTo("EffectData.id")] public virtual int interaction { get; set; }
    [Index(17), RefersTo("EffectData.id")] public virtual int idle { get; set; }
    [Index(18), RefersTo("EffectData.id")] public virtual int weaponIn { get; set; }
    [Index(19), RefersTo("EffectData.id")] public virtual int weaponOut { get; set; }

    /// <summary>
    /// The + 1 makes room for Spawn itself: if Dead were 3 and Spawn 15, there would be 15 - 3 + 1
    /// = 13 slots. A slot that is not set stays 0, which plays nothing.
    /// </summary>
    [JsonIgnore] public readonly int[] aniEffectIds = new int[eAniTrigger.Spawn - First + 1];
    [JsonIgnore] public int aniRunEffectId;

    /// <summary>Stores the effects by trigger, because models look them up at every animation.</summary>
    public void InitModelEffectData()
    {
        // The effects always, appear, disappear, waitBattle and walk are not copied, so they are
        // found only in their properties.
        aniRunEffectId = run;
        Set(eAniTrigger.Dead, dead);
        Set(eAniTrigger.Idle, idle);
        Set(eAniTrigger.Wait, wait);
        Set(eAniTrigger.Interaction, interaction);
        Set(eAniTrigger.StandUp, standUp);
        Set(eAniTrigger.Groggy, groggy);
        Set(eAniTrigger.KnockBack, knockBack);
        Set(eAniTrigger.KnockDown, knockDown);
        Set(eAniTrigger.Hit, hit);
        Set(eAniTrigger.Jump, jump);
        Set(eAniTrigger.WeaponIn, weaponIn);
        Set(eAniTrigger.WeaponOut, weaponOut);
        Set(eAniTrigger.Spawn, spawn);
    }

    /// <summary>
    /// The cast to uint lets one comparison reject triggers on both sides of the range. A
    /// difference of -1 becomes 4294967295, which is not below the length, so the result is 0.
    /// </summary>
    public int GetEffectId(eAniTrigger ani) => (uint)(ani - First) < (uint)aniEffectIds.Length ? aniEffectIds[ani - First] : 0;
    public int GetRunEffectId() => aniRunEffectId;

    void Set(eAniTrigger ani, int effectId) => aniEffectIds[ani - First] = effectId;
}
