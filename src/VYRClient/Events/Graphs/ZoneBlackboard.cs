using Engine;

namespace VYRClient;

/// <summary>Positions and other variables that the event graphs of a zone share. The server has a copy of the initial positions and areas.</summary>
public class ZoneBlackboard : GlobalBlackboard
{
    /// <summary>Returns all variables of type <typeparamref name="T"/>, but not of derived types, as a dictionary from name to value.</summary>
    [PublicAPI] public Dictionary<string, T?> GetSyncVariables<T>() => variables.Variables.OfType<Variable<T>>().ToDictionary(variable => variable.Name, variable => variable.Value);
}
