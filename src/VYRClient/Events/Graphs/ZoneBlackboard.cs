using Engine;

namespace VYRClient;

/// <summary>Positions and other variables that the event graphs of a zone share. The server has a copy.</summary>
public class ZoneBlackboard : GlobalBlackboard
{
    /// <summary>Returns the values of exactly this type by name.</summary>
    [PublicAPI] public Dictionary<string, T?> GetSyncVariables<T>() => variables.Variables.OfType<Variable<T>>().ToDictionary(variable => variable.Name, variable => variable.Value);
}
