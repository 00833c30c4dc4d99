namespace VYRClient;

/// <summary>Plays a character animation. The clip's data sets the animator trigger.</summary>
public class CutsceneCharCtrlSkillAniActionClip : CutsceneCharCtrlAniActionClip
{
    protected override void InitAniTrigger() { }
}
