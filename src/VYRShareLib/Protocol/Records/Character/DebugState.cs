/*
 * Bundles an actor's AI decision, character state, health, speed and status effects with a free
 * text message for display to developers. The end of its current step is given by X and Z only.
 */
namespace VYRShareLib;

/// <summary>The server's state of an actor, for developers.</summary>
[WireRecord(25)]
public partial class DebugState
{
    [Wire(1)] public int zId;
    [Wire(2)] public eAiDecision aiState;
    [Wire(3)] public eCharacterState characterState;
    [Wire(4)] public int HP;
    [Wire(5)] public float speed;
    [Wire(6)] public string? msg;
    [Wire(7)] public List<CharStatusEffect> statusEffectList = [];
    [Wire(8)] public int chao;
    [Wire(9)] public int threadIdx;
    [Wire(10)] public int locoState;
    [Wire(11)] public float stepEndPosX;
    [Wire(12)] public float stepEndPosZ;
}
