namespace VYRClient;

/// <summary>Plays the trigger and the value that are written on the clip.</summary>
public class CutsceneCharCtrlSkillAniActionClip : CutsceneCharCtrlAniActionClip
{
    protected override void InitAniTrigger() { }
}
