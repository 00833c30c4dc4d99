/*
 * Draws a column of buttons and a speed slider, and sends the pressed button's animation command
 * to the model. The constructor builds the button table once, pairing each label with an action,
 * and these actions reach the model through Command. A skill button starts a coroutine that fires
 * one trigger for each unit of the skill. OnStart gives the model its id and attack data and loads
 * its skills, so model and modelSkillInfo must be assigned before it runs.
 */
using System.Collections;
using Engine;
using VYRClient.EffectSystem;
using VYRShareLib;

namespace VYRClient;

/// <summary>Plays one model's attacks, skills and reactions at an adjustable speed.</summary>
public class ModelViwer : Component, IEachFrame, IGuiPass
{
    public record struct ModelSkillindex(int skillId, int skillLevel);

    /// <summary>
    /// UnitsOfSkill is the distance between the first triggers of neighbouring skills: the button
    /// with index 2 starts at Skill1_1 + 8. A skill may therefore have at most four units before
    /// its triggers run into those of the next skill.
    /// </summary>
    const int Attacks = 8, SkillButtons = 5, UnitsOfSkill = 4;
    const float RowStep = 26;

    public List<SceneObject> AnimationTarget = [];
    public EffectTestViewer? mEffectTestViewer;
    /// <summary>The model shown. Its object's name must match the end of a ModelingName in the model table.</summary>
    public ModelController? model;
    /// <summary>The skill of each skill button.</summary>
    public List<ModelSkillindex> modelSkillInfo = [];
    /// <summary>Whether the next frame loads the skills again.</summary>
    public bool modelSkillUpdate;
    public Rect rectAnimationButton = new(0, 0, 100, 24), rectAnimationButton2 = new(110, 0, 100, 24);
    public readonly List<Animator> listAni = [];
    public bool isDead;
    public float vSbarValue = 1;

    readonly (string Label, Action Play)[] _buttons;

    /// <summary>
    /// The actions read model and modelSkillInfo only when a button is pressed, so an object
    /// initializer can still assign both after this constructor has run.
    /// </summary>
    public ModelViwer() => _buttons =
    [
        .. Enumerable.Range(0, Attacks).Select(i => Trigger($"attack{i + 1}", eAniTrigger.Attack1 + i)),
        .. Enumerable.Range(0, SkillButtons).Select(PlaySkill),
        Trigger("groggy", eAniTrigger.Groggy), Trigger("hit", eAniTrigger.Hit), Trigger("knockBack", eAniTrigger.KnockBack),
        Trigger("knockDown", eAniTrigger.KnockDown), Trigger("standUp", eAniTrigger.StandUp),
        ("wait", Rise), ("dead1", () => Die(1)), ("dead2", () => Die(2)), ("knockdead", () => Die(10)),
    ];

    public void UpdateSkillAni()
    {
        if (model != null)
            model.LoadSkills([.. modelSkillInfo.Select(SkillOf).Where(static skill => skill is not null)], null, useAsync: true, extendWeapon: false);
    }

    /// <summary>Fills <see cref="listAni"/> again with the animators of all active objects in <see cref="AnimationTarget"/>. Returns true.</summary>
    public bool ResetAnimationTargets()
    {
        listAni.Clear();
        foreach (var target in AnimationTarget)
            target.AllInChildren(listAni);
        return true;
    }

    public void SetAnimationTrigger(eAniTrigger ani, bool loop = false) => Command(shown => shown.PlayAniTrigger(ani));
    [PublicAPI] public void SetAniBool(eAniTrigger ani, bool v) => Command(shown => shown.PlayAniBool(ani, v));
    public void SetAniInt(eAniTrigger ani, int v) => Command(shown => shown.PlayAniInt(ani, v));

    /// <summary>
    /// Fires ani, ani + 1 and ani + 2 for a skill of three units, waiting each unit's own
    /// EndTimeSec after its trigger. An index outside modelSkillInfo gives a default entry with id
    /// 0, for which SkillOf returns null, so the sequence ends without a trigger.
    /// </summary>
    public IEnumerator PlaySkillSeq(eAniTrigger ani, int skillnum)
    {
        foreach (var unit in SkillOf(modelSkillInfo.ElementAtOrDefault(skillnum))?.units ?? [])
        {
            SetAnimationTrigger(ani);
            ani++; // the triggers of a skill's units follow each other
            yield return Waiters.Seconds(unit.EndTimeSec);
        }
    }

    public void PlayModelEffect(int index)
    {
        if (mEffectTestViewer != null)
            mEffectTestViewer.ViwerEffectPlay(index);
    }

    void IEachFrame.EachFrame()
    {
        if (modelSkillUpdate)
            UpdateSkillAni();
        // Cleared after the check, so setting the flag once causes one load and not one in each
        // frame.
        modelSkillUpdate = false;
    }

    void IGuiPass.DrawGui()
    {
        // The layout is written for a screen 720 units high; at 1080 pixels the scale is 1.5.
        Gui.Scale = Screen.Height / 720f;
        var pressed = 0;
        for (var row = 0; row < _buttons.Length; row++)
        {
            if (!Gui.Button(rectAnimationButton with { Y = rectAnimationButton.Y + row * RowStep }, _buttons[row].Label))
                continue;
            _buttons[row].Play();
            pressed++;
        }
        // Plays the effect at index 1, because pressed is at most 1.
        if (pressed > 0)
            PlayModelEffect(pressed);

        var line = rectAnimationButton2;
        Gui.Box(line, "Animation Time Scaler");
        var scale = Gui.HorizontalSlider(line with { Y = line.Y + RowStep }, vSbarValue, 0, 2);
        if (scale != vSbarValue)
        {
            // Keeps one decimal: 1.26 becomes 12.6, then 13, then 1.3. The clock is written only
            // when the slider moves, so its scale is left alone until then.
            vSbarValue = MathF.Round(scale * 10) / 10;
            Clock.Scale = vSbarValue;
        }
        Gui.Box(line with { Y = line.Y + 2 * RowStep }, FormattableString.Invariant($"X{vSbarValue}"));
    }

    protected override void OnStart()
    {
        if (model == null || DataManager.Instance.loaderModel.GetModelData(model.Name) is not { } data)
        {
            // Without a table row there is no model id or attack data to apply, so the skills are
            // not loaded here either.
            Log.Warning("The model viewer's model is missing, or its name is not in the model table");
            return;
        }
        model.SetModelId(data.modelId);
        var row = data.GetAttackParam(isExtendWeapon: false);
        for (var i = 0; i < Attacks; i++)
        {
            // Relies on eActionType and eAniTrigger both numbering the eight attacks in sequence,
            // because the same i is added to Attack1 in each.
            var attack = (eActionType)((int)eActionType.Attack1 + i);
            // Delays the hit (applytime, in seconds) until long after the animation.
            model.SetNormalAniStateBehaviourInfo(eAniTrigger.Attack1 + i, applytime: 100,
                row.GetNormalAttackEffectId(attack, awaken: false), row.GetStep(attack).Projectile);
        }
        UpdateSkillAni();
    }

    /// <summary>
    /// An id or level of 0 marks an empty entry and gives null, which callers must handle. Other
    /// values are cast to short, so they have to fit its range.
    /// </summary>
    static SkillSequence? SkillOf(ModelSkillindex entry) =>
        entry.skillId == 0 || entry.skillLevel == 0 ? null : DataManager.Instance.GetSkillData((short)entry.skillId, (short)entry.skillLevel);

    (string, Action) Trigger(string label, eAniTrigger ani) => (label, () => SetAnimationTrigger(ani));

    (string, Action) PlaySkill(int index) => ($"skill{index + 1}_1", () => StartCoroutine(PlaySkillSeq(eAniTrigger.Skill1_1 + index * UnitsOfSkill, index)));

    void Rise()
    {
        // Takes back the value that Die has set before it asks for the waiting animation.
        SetAniInt(eAniTrigger.Dead, 0);
        SetAnimationTrigger(eAniTrigger.Wait);
    }

    void Die(int kind)
    {
        isDead = !isDead;
        SetAniInt(eAniTrigger.Dead, kind);
    }

    /// <summary>
    /// Refreshes listAni before each command, so that the list follows objects activated or
    /// deactivated since the last one. Without a model the command is dropped.
    /// </summary>
    void Command(Action<ModelController> play)
    {
        ResetAnimationTargets();
        if (model != null)
            play(model);
    }
}
