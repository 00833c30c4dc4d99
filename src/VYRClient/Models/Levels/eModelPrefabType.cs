namespace VYRClient;

/// <summary>Parts of a model that have their own levels of detail.</summary>
public enum eModelPrefabType { character, weapon, weaponR, hair, max }
