namespace VYRClient;

/// <summary>Behaviours of monsters, NPCs and field objects towards the player.</summary>
public enum BehaviorID
{
    Idle, OpenDialog, Quest, Activator, Box, Door, ActivatorDoor, LocalState, ManorScrambleGuardian, Fountain, Collectable, QuestCollectable,
    RepeatQuestNPC, Gate,
}
