/*
 * Finds the skills that belong to the current model, keeps one selected skill per row, and plays a
 * skill step by step with its target, scope and hits. LoadSkillAni rebuilds the rows from the stat
 * tables and has to run again when the awakening or weapon state changes, which the two Toggle
 * methods see to. UpdateSkillAni then replaces the selection of a single row. CoPlaySkillSeq runs
 * as a coroutine, plays one unit after another, and hands the hits to ScheduleHit. A row number is
 * the shared index of RowSlots, RowTriggers and skillSlot, and the key of skillSeqList.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Loads and plays the model's skills.</summary>
public partial class EffectViewerManager
{
    const int LongestNearRange = 50;
    const float AimWithoutTarget = 10;

    static readonly eSkillSlot[] RowSlots = [eSkillSlot.Attack, eSkillSlot.Defense, eSkillSlot.Special, eSkillSlot.Ultimate, eSkillSlot.Awaken];
    /// <summary>
    /// Must keep the order and length of RowSlots: index 2 pairs the Special slot with Skill3_1.
    /// </summary>
    static readonly eAniTrigger[] RowTriggers = [eAniTrigger.Skill1_1, eAniTrigger.Skill2_1, eAniTrigger.Skill3_1, eAniTrigger.Skill4_1, eAniTrigger.Skill5_1];

    readonly SkillSequence?[] skillSlot = new SkillSequence?[RowSlots.Length];
    readonly Dictionary<int, List<SkillSequence>> skillSeqList = [];
    Coroutine? coPlaySkillSeq;
    bool extendWeapon, isAwaken;
    int modelIndex, charId;

    public bool toggleShowSkillScope;

    bool IsPlayerModel => curModelData?.ModelingName is ['p', '_', ..];

    public string GetSkillSeqName(SkillSequence? skill)
    {
        if (skill is null)
            return "";
        // nameK is a localization key. Models other than player characters show the key itself.
        var name = IsPlayerModel ? Localization.Get(skill.nameK!) : skill.nameK;
        return $"{skill.id}-{skill.lv}-{name}";
    }

    /// <summary>Selects a skill for its skill slot. The name must have the format of <see cref="GetSkillSeqName"/>.</summary>
    public void UpdateSkillAni(string skillName)
    {
        // Only the first two parts count, so a name that itself contains hyphens does no harm:
        // "12-3-a-b" selects skill 12 at level 3. Text that does not parse is ignored.
        if (skillName.Split('-') is not [var id, var level, ..] || !int.TryParse(id, out var skillId) || !short.TryParse(level, out var skillLevel))
            return;
        if (Tables.GetSkillData(skillId, skillLevel) is not { } skill)
            return;
        var row = Array.IndexOf(RowSlots, skill.skillSlot);
        if (row < 0)
            return;
        skillSlot[row] = skill;
        LoadSkillClips();
    }

    void LoadSkillAni(bool awaken)
    {
        // Has to be emptied first, because AddSkill only fills rows without a selection. The old
        // model's skills would otherwise stay selected.
        Array.Clear(skillSlot);
        skillSeqList.Clear();
        StopSkill();
        if (StatRows() is not [_, ..] rows)
            return;
        // A player model uses the first stat row whose awakening matches. If none matches, or for
        // other models, modelIndex chooses the row.
        var row = IsPlayerModel ? Array.Find(rows, IsAwakenedAsChosen) : null;
        if (row is null)
        {
            // Resets modelIndex to 0 after the last character that shares this model.
            modelIndex = modelIndex < rows.Length ? modelIndex : 0;
            row = rows[modelIndex];
        }
        charId = row.Base!.characterId;
        // The first group comes from the user data, or else from the AI data. Only user data can
        // supply the second group. A missing group becomes 0 and is skipped.
        foreach (var groupId in (int[])[row.User?.useSkillGroupId ?? row.Ai?.useSkillGroupId ?? 0, row.User?.useSkillGroupIdEx ?? 0])
        {
            if (groupId <= 0)
                continue;
            foreach (var entry in Tables.loaderSkillGroup.GetDefaultSkillGroupList(groupId) ?? [])
                AddSkill(Tables.GetSkillData(entry.skillId, entry.skillLv));
        }
        LoadSkillClips();

        bool IsAwakenedAsChosen(CharacterStatData stats)
        {
            if (stats.User is not { } user)
                return false;
            // Only awakened classes have a base class.
            var isAwakenedClass = user.baseClassType != eCharacterClassType.None;
            return isAwakenedClass == awaken;
        }
    }

    void AddSkill(SkillSequence? skill)
    {
        if (skill is null)
            return;
        var row = Array.IndexOf(RowSlots, skill.skillSlot);
        if (row < 0)
            return;
        skillSeqList.TryAdd(row, []);
        skillSeqList[row].Add(skill);
        // The first skill of a row is selected until the user selects another.
        skillSlot[row] ??= skill;
    }

    /// <summary>
    /// Player models are looked up by the model id stored for their folder, so models in one folder
    /// share their stat rows. A folder without an entry falls back to the model's own id.
    /// </summary>
    CharacterStatData[] StatRows() => curModelData is not { } model ? []
        : IsPlayerModel ? Tables.loaderCharBaseStat.GetPCStatDataFromModelId(_modelIDForSkillDic.GetValueOrDefault(FolderOf(model), model.modelId))
        : Tables.loaderCharBaseStat.GetMonsterStatDataFromModelId(model.modelId);

    void LoadSkillClips()
    {
        if (Character is { } character)
            character.LoadSkills([.. skillSlot.OfType<SkillSequence>()], callback: null, useAsync: true, extendWeapon);
    }

    void ToggleAwakenClassState(ModelBase model)
    {
        // The flag changes for any model, but hair and skills are reloaded only for a
        // ModelController.
        isAwaken = !isAwaken;
        if (model is not ModelController character)
            return;
        // StatRows returns the base class before the awakened class.
        if (IsPlayerModel && StatRows() is [var baseClass, ..])
            character.EquipHairModel(styleID: 0, baseClass.Base!.characterId, showHelmet: false, isAwaken);
        LoadSkillAni(isAwaken);
    }

    void ToggleWeaponState()
    {
        if (Character is not { } character)
            return;
        var wasExtended = character.GetWeaponState();
        var isExtended = !wasExtended;
        character.SetWeaponState(isExtended);
        // The viewer's flag may already match the character's new state. The skills are then left
        // alone, since a reload stops a running skill and resets each row to its first skill.
        if (extendWeapon == isExtended)
            return;
        // Set before the reload, because LoadSkillClips passes it on to the character.
        extendWeapon = isExtended;
        LoadSkillAni(isAwaken);
    }

    void StopSkill()
    {
        StopCoroutine(coPlaySkillSeq);
        coPlaySkillSeq = null;
    }

    /// <summary>
    /// Ends without playing if the index has no skill, the skill has no units or there is no model.
    /// Step n plays the trigger first + n, so the triggers of a row have to follow each other in
    /// the enum.
    /// </summary>
    IEnumerator CoPlaySkillSeq(eAniTrigger first, int index, bool extended)
    {
        if (skillSlot.ElementAtOrDefault(index) is not { units.Count: > 0 } skill || Model is not { } model)
            yield break;
        var units = extended && skill.hasExtendSkillUnits ? skill.unitsEx! : skill.units;
        // ShowTarget hides nothing while targets are switched off, so an earlier target has to be
        // hidden here.
        DeactiveAllTargetModel();
        // The first unit's range decides for the whole skill: 50 still shows the near target, and
        // 51 the far one.
        var target = ShowTarget(units[0].scopeRange1 > LongestNearRange ? TargetDistanceType.Far : TargetDistanceType.Near);
        for (var step = 0; step < units.Count; step++)
        {
            var unit = units[step];
            var origin = model.Transform;
            var info = Character is { } character ? character.GetAniStateInfo(first + step) : null;
            model.PlayAniTrigger(first + step, target);
            if (toggleShowSkillScope)
            {
                var aim = target != null ? target.Transform.Position : origin.Position + origin.Forward * AimWithoutTarget;
                SkillScopeDraw.CreateSkillScopeDraw(unit, origin.Position, aim, origin.Forward, mainCamera, allSquence: false, zId: 0, unit.EndTimeSec);
            }
            if (target != null)
                ScheduleSkillHits(target, unit, info);
            // The console shows the skill's first trigger, also during later steps.
            ReservePlayAniConsoleMessage(first);
            yield return Waiters.Seconds(unit.EndTimeSec);
        }
    }

    void ScheduleSkillHits(ModelController target, SkillUnit unit, AniStateInfo? info)
    {
        // Without apply times, the hit shows at once.
        if (info is not { applyTime.Count: > 0 })
        {
            ShowHitEffect(target, eActionResultType.SkillDamage, unit.id, hitIndex: 0);
            return;
        }
        // Skips times of 0, which mean that there is no hit.
        foreach (var (hit, time) in info.applyTime.Where(static time => time != 0).Index())
            ScheduleHit(time / info.speed, target, eActionResultType.SkillDamage, unit.id, hit);
    }
}
