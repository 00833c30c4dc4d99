/*
 * Turns one press of an animation button into animator parameters, a target model, timed hit
 * effects and console lines. OnPlayAnimationButton is the entry, and SequenceAniPlay calls it too.
 * It shows the target and schedules the hits first, then sets the parameters and triggers, and
 * last reserves a report. The hits run later through Later, so ShowHitEffect reads the target,
 * model and attack data again when they land. ReportStartedAni has to run each frame, because it
 * counts down the delay of the reserved report. Skills use the same ShowTarget, ScheduleHit and
 * report.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays animations on the model, and shows attack hits on a target.</summary>
public partial class EffectViewerManager
{
    const int NoAttack = 0, CloseAttack = 1, RangedAttack = 2;
    /// <summary>
    /// LeastMoveSpeed has to stay between 0, the speed of a stopped model, and WalkSpeed. If a walk
    /// were slower than it, ChangeMove would take a walking model for one in the wrong stance and
    /// would not stop it.
    /// </summary>
    const float WalkSpeed = 0.2f, LeastMoveSpeed = 0.1f, ReportAfterSeconds = 1;

    /// <summary>The hash of the animator state that blends walk and run.</summary>
    static readonly int MoveState = Animator.HashOf("speedNormal");

    eAniTrigger _aniTriggerForPlay;
    /// <summary>The previous animation's name. Empty if no console message about a new animation is pending.</summary>
    string _aniNameOfBeforePlayAni = "";
    /// <summary>Seconds until the console reports the new animation.</summary>
    float _delayForCheckPlayAniConsoleMessage;

    /// <summary>
    /// Worked out at each read from the current model, its row and extendWeapon. It is null without
    /// a model, or if curModelData is not a ModelData.
    /// </summary>
    AttackParam? Attacks => Model != null && curModelData is ModelData row ? row.GetAttackParam(extendWeapon) : null;

    AnimationClip? CurrentClip => Model is { } model && model.mAnimator.GetCurrentAnimatorClipInfo() is [var clip, ..] ? clip : null;

    /// <summary>
    /// An empty name means that there is no model, and "[None]" that the model has no current clip.
    /// The report depends on this difference, because only an empty name turns it off.
    /// </summary>
    public string GetCurrentAniName() => Model == null ? ""
        : CurrentClip is { } clip ? clip.Name
        : "[None]";

    public float GetCurrentAniMaxPlayTime() => CurrentClip is { } clip ? clip.Length : 0;
    /// <summary>
    /// NormalizedTime counts in clip lengths: 0.25 of a clip of 2 seconds gives 0.5 seconds.
    /// </summary>
    public float GetCurrentAniPlayingTime() => Model is { } model ? GetCurrentAniMaxPlayTime() * model.mAnimator.GetCurrentAnimatorStateInfo().NormalizedTime : 0;

    public static bool IsMoving(ModelBase? model) => model is ModelController && model.mAnimator.GetCurrentAnimatorStateInfo().ShortNameHash == MoveState;

    /// <param name="arg1">Dead: the kind of death. Wait: 1 in battle. SpeedNormal: 1 to run.</param>
    /// <param name="arg2">SpeedNormal: 1 in battle, otherwise 0.</param>
    public void OnPlayAnimationButton(eAniTrigger trigger, int arg1, int arg2)
    {
        AddMessageOfOnPlayAniBtn(trigger);
        if (Model is not { } model)
            return;
        // Comes before the animation starts, because PlayAniTrigger below is given the target.
        var target = ScheduleAttackHits(trigger);
        // Each press writes this value, so any trigger other than Dead sets the kind of death back
        // to 0.
        var kindOfDeath = trigger == eAniTrigger.Dead ? arg1 : 0;
        model.PlayAniInt(eAniTrigger.Dead, kindOfDeath);
        if (trigger == eAniTrigger.Dead && Character is { } character)
            ZoneCharacterControl.ProcessDespawnEffect(character, isPlayer: showModelType == "p_", isMonster: showModelType == "m_");
        if (trigger == eAniTrigger.StateNormal)
            ToggleWeaponState();
        // A trigger outside these bounds is not fired. It acts only through the other steps of
        // this method.
        if (trigger is >= eAniTrigger._EventTriggerStart and <= eAniTrigger._EventTriggerEnd)
            model.PlayAniTrigger(trigger, target);
        if (trigger == eAniTrigger.SpeedNormal)
            ChangeMove(model, run: arg1 == 1, battle: arg2 == 1);
        else if (IsMoving(model))
            SetMoveAni(model, move: false, run: false, battle: false);
        // Must come after the movement step. Stopping a moving model writes 0 to BattleNormal,
        // which would undo the value set here.
        if (trigger == eAniTrigger.Wait)
            model.mAnimator.SetFloat(ModelBase.GetHash(eAniTrigger.BattleNormal), arg1); // 1 in battle, otherwise 0
        ReservePlayAniConsoleMessage(trigger);
    }

    /// <summary>
    /// Without attack data, any trigger counts as a close attack, so the near target is still
    /// shown. With attack data, only Attack1 to Attack8 count, and a projectile other than 0 makes
    /// the attack ranged.
    /// </summary>
    int NormalAttackType(eAniTrigger trigger)
    {
        if (Attacks is not { } attacks)
            return CloseAttack;
        if (ActionOf(trigger) == 0)
            return NoAttack;
        return AttackOf(attacks, trigger).Projectile != 0 ? RangedAttack : CloseAttack;
    }

    /// <returns>the attack's target, or null if no target is shown</returns>
    ModelController? ScheduleAttackHits(eAniTrigger trigger)
    {
        var kind = NormalAttackType(trigger);
        if (kind == NoAttack)
        {
            // Hides a target left from an earlier attack, since this animation hits nothing.
            DeactiveAllTargetModel();
            return null;
        }
        var target = ShowTarget(kind == RangedAttack ? TargetDistanceType.Far : TargetDistanceType.Near);
        if (target == null)
            return null;
        // Without apply times the list is empty. FirstOrDefault then gives 0, and the first hit is
        // scheduled with no delay.
        var times = (Character is { } character ? character.GetAniStateInfo(trigger)?.applyTime : null) ?? [];
        // A close attack passes its number, 1 to 8, as the skill unit id, and a ranged one passes
        // 0.
        var action = kind == CloseAttack ? ActionOf(trigger) : 0;
        ScheduleHit(times.FirstOrDefault(), target, eActionResultType.NormalAttack, action, hitIndex: 0);
        // Only a close attack can hit twice, and only if its second time is above 0. Times of 0.3
        // and 0.7 give hit 0 after 0.3 seconds and hit 1 after 0.7.
        if (kind == CloseAttack && times is [_, > 0 and var second, ..])
            ScheduleHit(second, target, eActionResultType.NormalAttack, action, hitIndex: 1);
        return target;
    }

    /// <summary>
    /// Returns null while targets are switched off. It then leaves the visible targets as they are,
    /// so callers that want them gone have to hide them.
    /// </summary>
    ModelController? ShowTarget(TargetDistanceType type)
    {
        if (!showTargetModel)
            return null;
        SetOnlyActiveTarget(type);
        return GetTargetModel(type);
    }

    /// <summary>
    /// The delay is rounded to tenths of a second: 0.34 becomes 0.3, and 0.04 becomes 0.
    /// </summary>
    void ScheduleHit(float seconds, ModelController target, eActionResultType type, int skillUnitId, int hitIndex) =>
        Later(MathF.Round(seconds, 1), () => ShowHitEffect(target, type, skillUnitId, hitIndex));

    void ShowHitEffect(ModelController target, eActionResultType type, int skillUnitId, int hitIndex)
    {
        // Checked when the hit lands, because the target may have been hidden or the model
        // replaced during the delay.
        if (target == null || !target.Object.Active || Attacks is not { } attacks)
            return;
        // Attacks is null without a model, so Model is set when the fallback to its own transform
        // is used.
        var from = Character is { } character && character.FindBone(eCacheBoneType.Body) is { } body ? body : Model!.Transform;
        ZoneCharacterControl.ShowHitEffect(target.FindBone(eCacheBoneType.Body), target, type, attacks, from, skillUnitId, isPlayer: true, delayFrameSpeed: 1,
            bulletEffectId: 0, hitIndex, isCri: false, isAwaken);
    }

    /// <summary>Moves the model, or stops it if it already moves in this stance.</summary>
    static void ChangeMove(ModelBase model, bool run, bool battle)
    {
        // Checks the parameters, because the animator's movement state is the same in both stances.
        var movesInStance = Value(eAniTrigger.SpeedNormal) >= LeastMoveSpeed && Value(eAniTrigger.BattleNormal) == (battle ? 1 : 0);
        // A model that walks out of battle has speed 0.2 and BattleNormal 0. Asked to move in
        // battle, it keeps moving and only changes stance. Asked to run out of battle, it stops,
        // because only the stance is compared and not the speed.
        var mustChangeStance = IsMoving(model) && !movesInStance;
        if (mustChangeStance)
            SetMoveAni(model, move: true, run, battle);
        else
            ToggleMoveAni(model, run, battle); // starts a standing model, and stops a moving one

        float Value(eAniTrigger parameter) => model.mAnimator.GetFloat(ModelBase.GetHash(parameter));
    }

    /// <summary>
    /// A pet only switches between speeds 0 and 1, so run and battle have no effect on it.
    /// </summary>
    static void ToggleMoveAni(ModelBase model, bool run, bool battle)
    {
        if (model is PetModelController pet)
            pet.PlayAniSetMoveSpeed(pet.IsRunningAni() ? 0 : 1);
        else
            SetMoveAni(model, !IsMoving(model), run, battle);
    }

    /// <summary>
    /// Writes speed 0.2 for a walk, 1 for a run and 0 for a stop. A stop also clears BattleNormal,
    /// whatever battle says.
    /// </summary>
    static void SetMoveAni(ModelBase model, bool move, bool run, bool battle)
    {
        if (model is not ModelController character)
            return;
        var speed = run ? 1 : WalkSpeed;
        character.PlayAniFloat(eAniTrigger.SpeedNormal, move ? speed : 0);
        character.PlayAniFloat(eAniTrigger.BattleNormal, move && battle ? 1 : 0);
    }

    void AddMessageOfOnPlayAniBtn(eAniTrigger trigger) => _console.AddMessage($"OnPlayAniBtn: {NameOf(trigger)}", ToolColors.Green);

    /// <summary>
    /// There is room for one report. A second press within the delay replaces the first and starts
    /// the delay again, so only the later animation is reported.
    /// </summary>
    void ReservePlayAniConsoleMessage(eAniTrigger trigger)
    {
        _aniTriggerForPlay = trigger;
        _aniNameOfBeforePlayAni = GetCurrentAniName();
        _delayForCheckPlayAniConsoleMessage = ReportAfterSeconds;
    }

    void ReportStartedAni()
    {
        // The name only serves as a flag.
        var isReportDue = _aniNameOfBeforePlayAni.Length > 0;
        if (!isReportDue)
            return;
        _delayForCheckPlayAniConsoleMessage -= Clock.Delta;
        if (_delayForCheckPlayAniConsoleMessage >= 0)
            return;
        _aniNameOfBeforePlayAni = "";
        // Reads the name and length only now, when the animator has had time to change to the new
        // clip.
        _console.AddMessage($"PlayAni: {NameOf(_aniTriggerForPlay)}, {GetCurrentAniName()}, maxPlayTime({GetCurrentAniMaxPlayTime()})");
    }

    /// <summary>Returns the trigger's name. ToString may return an equal value's name instead.</summary>
    static string NameOf(eAniTrigger trigger) => trigger switch
    {
        eAniTrigger.Idle => nameof(eAniTrigger.Idle),
        eAniTrigger.Skill5_4 => nameof(eAniTrigger.Skill5_4),
        _ => $"{trigger}",
    };

    /// <summary>Returns the number of a normal attack, 1 to 8, or 0 for other triggers.</summary>
    static int ActionOf(eAniTrigger trigger) => trigger is >= eAniTrigger.Attack1 and <= eAniTrigger.Attack8 ? trigger - eAniTrigger.Attack1 + 1 : 0;

    /// <summary>
    /// The last case also catches the action number 0, so callers have to rule out triggers that
    /// are not normal attacks first, as NormalAttackType does.
    /// </summary>
    static (int ApplyMs, int AddMs, int Projectile) AttackOf(AttackParam row, eAniTrigger trigger) => ActionOf(trigger) switch
    {
        1 => (row.AtkApplyTime1, row.AtkApplyAddTime1, row.projectile1),
        2 => (row.AtkApplyTime2, row.AtkApplyAddTime2, row.projectile2),
        3 => (row.AtkApplyTime3, row.AtkApplyAddTime3, row.projectile3),
        4 => (row.AtkApplyTime4, row.AtkApplyAddTime4, row.projectile4),
        5 => (row.AtkApplyTime5, row.AtkApplyAddTime5, row.projectile5),
        6 => (row.AtkApplyTime6, row.AtkApplyAddTime6, row.projectile6),
        7 => (row.AtkApplyTime7, row.AtkApplyAddTime7, row.projectile7),
        _ => (row.AtkApplyTime8, row.AtkApplyAddTime8, row.projectile8),
    };
}
