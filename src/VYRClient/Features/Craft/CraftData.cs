using VYRShareLib;

namespace VYRClient;

/// <summary>A row of the craft list: a recipe, or a sub-type if <paramref name="recipe"/> is null.</summary>
public readonly record struct CraftData(CraftCategorySubType sub, CraftRecipeTable? recipe);
