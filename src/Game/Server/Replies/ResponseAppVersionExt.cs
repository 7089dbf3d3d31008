namespace TQ.ServerApis.Responses.Central;

public static class ResponseAppVersionExt
{
    extension(ResponseAppVersion reply)
    {
        public EntityAppVersion? GetAppVersionByPlatform(TQPlatformType platform) =>
            Array.Find(reply.appVersions ?? [], one => one.platform == platform.ToString());

        public EntityRedirectServer? GetReviewServerByPlatform(TQPlatformType platform) =>
            Array.Find(reply.reviewServers ?? [], one => one.platform == platform.ToString());
    }
}
