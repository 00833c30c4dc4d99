using Engine;

namespace VYRClient;

/// <summary>Variables, such as positions, that the event graphs of a zone share.</summary>
public class ZoneBlackboard : GlobalBlackboard
{
    /// <summary>Returns all variables of exactly the type <typeparamref name="T"/>, by name.</summary>
    [PublicAPI] public Dictionary<string, T?> GetSyncVariables<T>() => variables.Variables.OfType<Variable<T>>().ToDictionary(variable => variable.Name, variable => variable.Value);
}
