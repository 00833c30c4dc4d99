/*
 * Drives one animator parameter of the actor's model over the clip's life. On enter, a subclass
 * picks the trigger, its parameter kind is looked up once, and the value is written; updates
 * repeat the write, and exit writes 0. Without a model or a matching parameter, the writes do
 * nothing.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Sets a parameter of the actor's animator while the clip plays.</summary>
public abstract class CutsceneCharCtrlAniActionClip : CutsceneClip
{
    public eAniTrigger _aniTrigger = eAniTrigger.Idle;
    public float _paramValue = 1;

    /// <summary>Name of the action that <see cref="eAniTrigger.Action"/> plays.</summary>
    public string _actionTriggerActionName = "";

    /// <summary>Type of the animator parameter that the clip sets; null if the animator does not have it.</summary>
    ParameterKind? _aniCtrlParamType;

    public override bool IsValid => Model != null;
    public override string Info => $"Ani : {_aniTrigger}";

    ModelController? Model => Actor != null && Actor.GetComponent<CutsceneCharacterControl>() is { } control ? control.modelCtrl : null;

    public void PlayAni() => SetAniCtrlParam(_aniTrigger, _aniCtrlParamType, _paramValue);
    public virtual void StopAni() => SetAniCtrlParam(_aniTrigger, _aniCtrlParamType, 0);

    protected abstract void InitAniTrigger();

    protected override void OnEnter()
    {
        // Must run before the lookup below, because a subclass may change the trigger here: Run
        // selects SpeedNormal, whose kind is then cached.
        InitAniTrigger();
        _aniCtrlParamType = KindOf(_aniTrigger);
        PlayAni();
    }

    protected override void OnUpdate(float localTime)
    {
        // A Trigger is fired only on enter, since setting it in each update would start the
        // animation again.
        if (_aniCtrlParamType != ParameterKind.Trigger)
            PlayAni();
    }

    protected override void OnExit() => SetAniCtrlParam(_aniTrigger, _aniCtrlParamType, 0);

    protected void SetAniCtrlParam(eAniTrigger trigger, float value) => SetAniCtrlParam(trigger, KindOf(trigger), value);

    void SetAniCtrlParam(eAniTrigger trigger, ParameterKind? kind, float value)
    {
        var model = Model;
        if (model == null || kind is null)
            return;
        // Action with a nonzero value plays by name, whatever the parameter's kind. With 0 it
        // falls through to the branch of its kind, so a Trigger is reset.
        if (trigger == eAniTrigger.Action && value != 0)
            model.PlayEventAction(_actionTriggerActionName);
        else if (kind == ParameterKind.Float)
            model.PlayAniFloat(trigger, value);
        else if (kind == ParameterKind.Int)
            model.PlayAniInt(trigger, (int)value);
        else if (kind == ParameterKind.Bool)
            model.PlayAniBool(trigger, value != 0);
        else if (value != 0)
            model.PlayAniTrigger(trigger);
        else
            model.mAnimator.ResetTrigger(ModelBase.GetHash(trigger));
    }

    ParameterKind? KindOf(eAniTrigger trigger)
    {
        var model = Model;
        if (model == null)
            return null;
        // Matches by hash; null means the animator lacks the parameter.
        foreach (var known in model.mAnimator.GetParameters() ?? [])
        {
            if (known.Hash == ModelBase.GetHash(trigger))
                return known.Kind;
        }
        return null;
    }
}
