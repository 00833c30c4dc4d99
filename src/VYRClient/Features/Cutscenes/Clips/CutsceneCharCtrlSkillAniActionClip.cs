namespace VYRClient;

/// <summary>Plays the trigger and value that are set in the clip.</summary>
public class CutsceneCharCtrlSkillAniActionClip : CutsceneCharCtrlAniActionClip
{
    protected override void InitAniTrigger() { }
}
