namespace ModelViewEngine.Controller;

/// <summary>A handle on one thing of a view.</summary>
public abstract class AccessorBehaviour : Component;
