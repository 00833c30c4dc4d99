/*
 * DragMover stops at release, glides on, or also springs back.
 */
namespace Engine;

public enum DragEffect { None, Momentum, MomentumAndSpring }
