namespace Emberwild.Engine;

public interface IUpdate { void Update(); }

/// <summary>Runs after all updates, routines and tweens of the frame.</summary>
public interface ILateUpdate { void LateUpdate(); }

/// <summary>Runs in every physics step of 0.02 s.</summary>
public interface IFixedUpdate { void FixedUpdate(); }
