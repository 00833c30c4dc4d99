namespace VYRShareLib;

/// <summary>The kind of character or object that a model shows.</summary>
public enum eModelType { PC, NPC, Monster, Object, Rider, Pet, __MAX__ }
