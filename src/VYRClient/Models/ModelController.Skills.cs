using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Loads the clips of skills one after another, and passes them to the animator at the end.
public partial class ModelController
{
    const int StepsPerSkill = 4;

    sealed class SkillLoadEntity(SkillSequence skill, bool extendSkill, Action<bool>? callback)
    {
        public readonly SkillSequence skill = skill;
        public readonly bool extendSkill = extendSkill;
        public readonly Action<bool>? callback = callback;
    }

    public OverrideAniInfo[] skillOverrideAniInfos = [];

    readonly Dictionary<eSkillSlot, SkillSequence> skillSlotted = [];
    readonly Dictionary<eSkillSlot, bool> skillExSlotted = [];
    readonly Dictionary<eSkillSlot, SkillLoadEntity> skillLoadingWaits = [];
    Coroutine? coLoadingSkill;

    public void LoadSkills(IEnumerable<SkillSequence?>? skills, Action<bool>? callback, bool useAsync, bool extendWeapon)
    {
        foreach (var skill in skills ?? [])
            LoadSkill(skill, callback, useAsync, extendWeapon);
    }

    /// <summary>Loads the animation clips of a skill.</summary>
    /// <param name="callback">gets false if a clip is missing, or if there is nothing to load; does not run for a dummy model or a cancelled load</param>
    public void LoadSkill(SkillSequence? skill, Action<bool>? callback, bool useAsync, bool extendWeapon)
    {
        // Skips dummy models, which stand in for players whose models are still loading.
        if (IsDummyModel())
            return;
        if (skill is null || !skill.skillSlot.ConvertSlotToAni(out _) || IsSlotted(skill, extendWeapon))
        {
            callback?.Invoke(false);
            return;
        }
        var slot = skill.skillSlot;
        skillSlotted[slot] = skill;
        skillExSlotted[slot] = extendWeapon;
        skillLoadingWaits[slot] = new SkillLoadEntity(skill, extendWeapon, callback);
        var isLoading = coLoadingSkill is { IsDone: false };
        if (!useAsync)
            LoadingSkill_Sync();
        else if (!isLoading)
            coLoadingSkill = Run(CoLoadingSkill(atOnce: false));
    }

    [PublicAPI] public bool IsSkillLoaded(SkillSequence skill) => !skill.skillSlot.ConvertSlotToAni(out var trigger) || GetAniStateInfo(trigger)?.ss?.id == skill.id;

    public void ResetSkill()
    {
        StopCoroutine(coLoadingSkill);
        skillSlotted.Clear();
        skillExSlotted.Clear();
        skillLoadingWaits.Clear();
    }

    bool IsSlotted(SkillSequence skill, bool extendWeapon) =>
        skillSlotted.TryGetValue(skill.skillSlot, out var known) && known.id == skill.id && known.lv == skill.lv && skillExSlotted[skill.skillSlot] == extendWeapon;

    void LoadingSkill_Sync()
    {
        StopCoroutine(coLoadingSkill);
        RunNow(CoLoadingSkill(atOnce: true));
    }

    IEnumerator CoLoadingSkill(bool atOnce)
    {
        while (skillLoadingWaits.Count > 0)
        {
            var (slot, entry) = skillLoadingWaits.First();
            var loaded = true;
            yield return LoadSkillSeqAniClip(entry, atOnce, onFailed: () => loaded = false);
            // Removes the finished request, but keeps a newer one for the same slot.
            if (skillLoadingWaits.GetValueOrDefault(slot) == entry)
                skillLoadingWaits.Remove(slot);
            entry.callback?.Invoke(loaded);
        }
        ApplyOverrideClipsToRuntimeAnimator();
    }

    /// <param name="onFailed">runs for each clip that is missing</param>
    IEnumerator LoadSkillSeqAniClip(SkillLoadEntity entry, bool atOnce, Action onFailed)
    {
        var skill = entry.skill;
        var extend = entry.extendSkill;
        skill.skillSlot.ConvertSlotToAni(out var firstTrigger);
        var current = GetAniStateInfo(firstTrigger);
        var isLoaded = current?.ss?.id == skill.id && current.extendSkill == extend;
        if (isLoaded)
            yield break;
        var units = skill.GetUnits(extend && skill.hasExtendSkillUnits);
        var steps = Math.Min(units.Count, StepsPerSkill);
        for (var step = 0; step < steps; step++)
        {
            ConvertAniOverrideType(firstTrigger, step, out var clipSlot);
            var row = FindOverrideAniInfo(skillOverrideAniInfos, units[step].clipData?.name);
            var loaded = false;
            if (atOnce)
                LoadOverrideClip_Sync(clipSlot, row, result => loaded = result);
            else
                yield return CoLoadOverrideClip(clipSlot, row, result => loaded = result);
            var stepTrigger = firstTrigger.ConvertSkillAni(step);
            // Stores the skill's data for this step, or clears the old data if the clip is missing.
            SetSkillAniStateBehaviourInfo(stepTrigger, loaded ? skill : null, units[step], hasNextClip: step < steps - 1, extend);
            if (!loaded)
                onFailed();
        }
    }
}
