/*
 * Chooses the behaviour class for a BehaviorID and takes an instance through that class's own
 * PopFromPool. Each listed id has a separate pool call, so a new kind of behaviour needs its own
 * arm in the switch.
 */
namespace VYRClient;

// Takes behaviour objects from their pools. This part is in Features, because it uses the behaviour classes there.
public partial class ZoneCharacterBehavior
{
    /// <summary>
    /// Gives null for an id without an arm, including a number cast to BehaviorID that has no name,
    /// so callers must check the result before they use it.
    /// </summary>
    public static iBehavior? CreateBehavior(BehaviorID id) => id switch
    {
        BehaviorID.Idle => ZoneCharacterBehavior_Idle.PopFromPool(),
        BehaviorID.OpenDialog => ZoneCharacterBehavior_OpenDialog.PopFromPool(),
        BehaviorID.Quest => ZoneCharacterBehavior_Quest.PopFromPool(),
        BehaviorID.Activator => ZoneCharacterBehavior_Activator.PopFromPool(),
        BehaviorID.Box => ZoneCharacterBehavior_Box.PopFromPool(),
        BehaviorID.Door => ZoneCharacterBehavior_Door.PopFromPool(),
        BehaviorID.ActivatorDoor => ZoneCharacterBehavior_ActivatorDoor.PopFromPool(),
        BehaviorID.LocalState => ZoneCharacterBehavior_LocalState.PopFromPool(),
        BehaviorID.ManorScrambleGuardian => ZoneCharacterBehavior_ManorScrambleGuardian.PopFromPool(),
        BehaviorID.Fountain => ZoneCharacterBehavior_Fountain.PopFromPool(),
        BehaviorID.Collectable => ZoneCharacterBehavior_Collectable.PopFromPool(),
        BehaviorID.QuestCollectable => ZoneCharacterBehavior_QuestCollectable.PopFromPool(),
        BehaviorID.RepeatQuestNPC => ZoneCharacterBehavior_RepeatQuestNPC.PopFromPool(),
        _ => null,
    };
}
