namespace VYRShareLib;

/// <summary>The class of a <see cref="ModelData"/> row in table files.</summary>
public enum ModelType { PlayerModelData, NonPlayerModelData }
