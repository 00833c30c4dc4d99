using Engine;

namespace VYRClient;

/// <summary>The places and values that the graphs of a zone share. It lives as long as the zone's scene; the server has a copy.</summary>
public class ZoneBlackboard : GlobalBlackboard
{
    /// <summary>The values of exactly that type, by name.</summary>
    public Dictionary<string, T?> GetSyncVariables<T>() => variables.Variables.OfType<Variable<T>>().ToDictionary(variable => variable.Name, variable => variable.Value);
}
