/*
 * SendStageEvent holds one of these, and sends the same packet for both.
 */
namespace VYRClient;

public enum eGraphStageType { Complete, Fail }
