namespace VYRShareLib;

/// <summary>Tells the classes of <see cref="ModelData"/> apart in table files.</summary>
public enum ModelType { PlayerModelData, NonPlayerModelData }
