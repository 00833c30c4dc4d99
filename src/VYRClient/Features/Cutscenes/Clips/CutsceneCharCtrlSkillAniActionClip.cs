namespace VYRClient;

/// <summary>Plays an animation by the trigger and value that are set in the clip, such as a skill's animation.</summary>
public class CutsceneCharCtrlSkillAniActionClip : CutsceneCharCtrlAniActionClip
{
    protected override void InitAniTrigger() { }
}
