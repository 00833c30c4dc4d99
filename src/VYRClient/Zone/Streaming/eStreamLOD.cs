namespace VYRClient;

/// <summary>Layers of scenery. Cull1 has the shortest view distance, Cull5 the longest.</summary>
public enum eStreamLOD { Cull1, Cull2, Cull3, Cull4, Cull5, __MAX__ }
