using VYRShareLib;

namespace VYRClient;

/// <summary>A row of the craft list: a sub-type, or one of its recipes.</summary>
public readonly record struct CraftData(CraftCategorySubType sub, CraftRecipeTable? recipe);
