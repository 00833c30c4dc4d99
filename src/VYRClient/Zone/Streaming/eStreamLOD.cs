namespace VYRClient;

/// <summary>The layers of a streamed map's scenery, from what is seen only from close by to what is seen from afar.</summary>
public enum eStreamLOD { Cull1, Cull2, Cull3, Cull4, Cull5, __MAX__ }
