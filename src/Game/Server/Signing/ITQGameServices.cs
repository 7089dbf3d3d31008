/// What knows the player on this device. It may answer on any thread.
public interface ITQGameServices
{
    public enum Status { Success = 0, InternalError = 1, Canceled = 2 }

    /// Manually: he is asked who he is. Otherwise only a sign-in that still holds counts.
    void Authenticate(bool manually, Action<Status> onStatus);

    /// The code lets the authentication service vouch for him.
    void RequestServerSideAccess(bool forceRefreshToken, Action<string> onCode);
}

/// What vouches for players to the game's servers.
public interface ITQAuthentication
{
    public enum DependencyStatus { Available = 0, UnavailableOther = 1 }

    public interface IUser
    {
        /// His ID token.
        Task<string> GetToken(bool forceRefresh);
    }

    Task<DependencyStatus> CheckDependencies();

    Task<IUser> SignIn(string code);
}
