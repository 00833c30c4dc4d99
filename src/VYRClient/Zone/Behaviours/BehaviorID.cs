namespace VYRClient;

/// <summary>The ways in which a monster, an NPC or a field object answers the player.</summary>
public enum BehaviorID
{
    Idle, OpenDialog, Quest, Activator, Box, Door, ActivatorDoor, LocalState, ManorScrambleGuardian, Fountain, Collectable, QuestCollectable,
    RepeatQuestNPC, Gate,
}
