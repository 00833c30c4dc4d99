namespace VYRClient;

/// <summary>The parts of a model that have levels of detail of their own.</summary>
public enum eModelPrefabType { character, weapon, weaponR, hair, max }
