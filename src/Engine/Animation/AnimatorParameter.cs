/*
 * Describes an input of a controller; each Animator keeps its own current value.
 */
namespace Engine;

/// <summary>
/// Default is a float for bools and triggers too: 0 means false.
/// </summary>
public readonly record struct AnimatorParameter(string Name, int Hash, ParameterKind Kind, float Default);
