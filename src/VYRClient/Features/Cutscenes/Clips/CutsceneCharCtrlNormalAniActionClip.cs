using VYRShareLib;

namespace VYRClient;

/// <summary>Plays one of the character animations in <see cref="eAniType"/>, such as running or an attack.</summary>
public class CutsceneCharCtrlNormalAniActionClip : CutsceneCharCtrlAniActionClip
{
    public enum eAniType
    {
        Idle, Run, Jump, Attack1, Attack2, Attack3, Attack4, Attack5, Attack6, Attack7, Attack8, Interaction, Groggy, KnockBack, KnockDown, Action,
    }

    public eAniType _aniType;
    public string _actionName = "";

    public override void StopAni()
    {
        // Ends Interaction, Groggy, KnockBack and KnockDown by playing the waiting animation.
        if (_aniType is >= eAniType.Interaction and <= eAniType.KnockDown)
            SetAniCtrlParam(eAniTrigger.Wait, 1);
        else
            base.StopAni();
    }

    protected override void InitAniTrigger()
    {
        // Idle and attack animations are played standing, so stop the run animation first.
        if (_aniType is eAniType.Idle or (>= eAniType.Attack1 and <= eAniType.Attack8))
            SetAniCtrlParam(eAniTrigger.SpeedNormal, 0);
        if (_aniType == eAniType.Action)
            _actionTriggerActionName = _actionName;
        else
            _paramValue = 1;
        _aniTrigger = _aniType switch
        {
            eAniType.Idle => eAniTrigger.Idle,
            eAniType.Run => eAniTrigger.SpeedNormal,
            eAniType.Jump => eAniTrigger.Jump,
            eAniType.Interaction => eAniTrigger.Interaction,
            eAniType.Groggy => eAniTrigger.Groggy,
            eAniType.KnockBack => eAniTrigger.KnockBack,
            eAniType.KnockDown => eAniTrigger.KnockDown,
            eAniType.Action => eAniTrigger.Action,
            _ => eAniTrigger.Attack1 + (_aniType - eAniType.Attack1),
        };
    }
}
