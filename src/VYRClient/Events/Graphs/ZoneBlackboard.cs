using Engine;

namespace VYRClient;

/// <summary>The positions and values that the graphs of a zone share. It exists as long as the zone's scene. The server has a copy.</summary>
public class ZoneBlackboard : GlobalBlackboard
{
    /// <summary>Returns the values of exactly this type by name.</summary>
    [PublicAPI] public Dictionary<string, T?> GetSyncVariables<T>() => variables.Variables.OfType<Variable<T>>().ToDictionary(variable => variable.Name, variable => variable.Value);
}
