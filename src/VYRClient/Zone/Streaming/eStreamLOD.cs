namespace VYRClient;

/// <summary>Layers of a streamed map's scenery, from those visible only at close range to those visible from afar.</summary>
public enum eStreamLOD { Cull1, Cull2, Cull3, Cull4, Cull5, __MAX__ }
