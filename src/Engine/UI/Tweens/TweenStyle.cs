/*
 * Offers three play modes for tweens; Once is the default value.
 */
namespace Engine;

public enum TweenStyle { Once, Loop, PingPong }
