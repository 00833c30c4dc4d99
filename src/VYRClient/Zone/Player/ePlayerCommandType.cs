/*
 * Tags commands by kind; a default value means None, not Move.
 */
namespace VYRClient;

public enum ePlayerCommandType { None, Move, Interaction, Attack, Skill }
