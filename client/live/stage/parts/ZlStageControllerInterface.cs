/*
 * Lets a stage part be asked for its kind, whatever its class.
 */
namespace Troupe.Client;

public interface ZlStageControllerInterface
{
    ZlDef.eSTAGETYPE GetStageType();
}
