namespace Rosette.Shared;

/// <summary>A request that names the master tables which the client has loaded. The server refuses it if they are out of date.</summary>
public interface ITableVersions
{
    int? HorseMasterVersion { get; }
    int? LeiMasterVersion { get; }
    int? SkillMasterVersion { get; }
    int? LskillMasterVersion { get; }
}
