namespace VYRClient;

/// <summary>All values are reported to the triggers; only <see cref="BattleAround"/> and <see cref="QuestMove"/> make the character act.</summary>
public enum eAutoPlayType { None, BattleAround, Move, MoveAttack, Interaction, Follow, Guard, Stand, MoveAndBattleAround, QuestMove }
