namespace VYRShareLib;

/// <summary>What a model shows.</summary>
public enum eModelType { PC, NPC, Monster, Object, Rider, Pet, __MAX__ }
