/*
 * Names the choices for Camera.Clear, which starts as Sky.
 */
namespace Engine;

public enum CameraClear { Sky, Color, Depth, Nothing }
