namespace Troupe.Client;

/// <summary>Something read from outside that may turn out unusable.</summary>
public interface IValidator
{
    bool Validate();
}
