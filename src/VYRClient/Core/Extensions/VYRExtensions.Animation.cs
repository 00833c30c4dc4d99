/*
 * Classifies animator triggers, converts between normal-attack triggers and actions, and reads a
 * cutscene's first camera position and guild quest states. The range tests and offsets rely on the
 * numeric order of eAniTrigger and eActionType, so inserting or moving a member there can change
 * results here. ConvertSkillAni asks IsFirstSkillAni, which asks IsSkillAni; none of them keeps
 * state.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Extension methods, mostly for the triggers of the characters' animators.
public static partial class VYRExtensions
{
    /// <summary>
    /// The triggers from Skill1_1 to Skill5_4 must be consecutive, in blocks of this size; a seq of
    /// 0 to 3 then stays within one skill.
    /// </summary>
    const int StepsPerSkill = 4;

    /// <summary>Returns the camera position at the start of the earliest shot; the current position if that shot is missing or has no steps.</summary>
    public static Vector3 FirstShotPos(this Cutscene cutscene)
    {
        var first = cutscene.Object.AllInChildren<DirectorShot>().MinBy(shot => shot.start);
        return first != null && first.IsValid ? first.FirstPosition : DirectorCamera.Current.Transform.Position;
    }

    [PublicAPI] public static bool IsTrigger(this eAniTrigger ani) => ani is >= eAniTrigger._EventTriggerStart and <= eAniTrigger._EventTriggerEnd;

    public static bool IsSkillAni(this eAniTrigger ani) => ani is >= eAniTrigger.Skill1_1 and <= eAniTrigger.Skill5_4;

    /// <summary>
    /// Skill2_1 has offset 4, and 4 % 4 = 0, so it is a first step; Skill2_2 leaves 1.
    /// </summary>
    public static bool IsFirstSkillAni(this eAniTrigger ani) => ani.IsSkillAni() && (ani - eAniTrigger.Skill1_1) % StepsPerSkill == 0;

    public static bool IsAttackAni(this eAniTrigger ani) => ani.IsNormalAttackTrigger();

    /// <summary>
    /// Also accepts __MAX__, which GetAni and ConvertSkillAni return when nothing matches.
    /// </summary>
    public static bool IsWeaponChangableAni(this eAniTrigger ani) =>
        ani is eAniTrigger.Idle or eAniTrigger.Wait or eAniTrigger.Action or eAniTrigger.__MAX__;

    [PublicAPI]
    public static bool IsWeaponBoneChangable(this eAniTrigger ani)
    {
        var isFree = ani is eAniTrigger.SpeedNormal or eAniTrigger.Wait or eAniTrigger.WeaponIn or eAniTrigger.WeaponOut or eAniTrigger.__MAX__;
        return isFree || ani.IsAttackAni() || ani.IsSkillAni();
    }

    public static bool IsJumpEnable(this eAniTrigger ani) => ani is eAniTrigger.SpeedNormal or eAniTrigger.Idle or eAniTrigger.Wait
        or eAniTrigger.Hit or eAniTrigger.Action or eAniTrigger.WeaponIn or eAniTrigger.WeaponOut or eAniTrigger.__MAX__;

    /// <summary>
    /// Keeps the distance from Attack1: the action two after it gives the trigger two after
    /// eAniTrigger.Attack1.
    /// </summary>
    public static eAniTrigger GetAni(this eActionType action) =>
        action.IsNormalAttackAction() ? eAniTrigger.Attack1 + (action - eActionType.Attack1) : eAniTrigger.__MAX__;

    [PublicAPI]
    public static eActionType GetAction(this eAniTrigger ani) =>
        ani.IsAttackAni() ? eActionType.Attack1 + (byte)(ani - eAniTrigger.Attack1) : eActionType.None;

    /// <summary>Returns the trigger <paramref name="seq"/> steps after a skill's first trigger; __MAX__ if <paramref name="skill"/> is another trigger.</summary>
    public static eAniTrigger ConvertSkillAni(this eAniTrigger skill, int seq) => skill.IsFirstSkillAni() ? skill + seq : eAniTrigger.__MAX__;

    public static bool IsOk(this TargetTestResult result) => result == TargetTestResult.Ok;

    /// <summary>
    /// Matches state 1 alone, so it turns false again once the state is 2.
    /// </summary>
    public static bool IsCompleteGuildQeust(this GuildQuest quest) => quest.state == 1;
    public static bool IsRewardCompleteGuildQuest(this GuildQuest quest) => quest.state == 2;
    [PublicAPI] public static bool IsRewardWaitGuildQuest(this GuildQuest quest) => quest.state == 12;
}
