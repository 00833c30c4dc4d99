namespace VYRClient;

/// <summary>Plays a character animation, such as a skill. The clip's data sets the animator trigger and its value.</summary>
public class CutsceneCharCtrlSkillAniActionClip : CutsceneCharCtrlAniActionClip
{
    protected override void InitAniTrigger() { }
}
